namespace Starstack.Game;

/// <summary>Counts real time in steps of 0.033 s and calls back at a given step.</summary>
public sealed class GameFrameManager : MonoSingleton<GameFrameManager>
{
    const float _perFrameTime = 0.033f;

    readonly Dictionary<int, List<Action<int>>> _frameDataDic = [];
    double _startTime;
    int _currentFrame;

    double Now => Object.Stage.Clock.RealTime;

    protected override void Init() => OnResetFrame();

    public void OnInit() => OnClearAll();

    /// <summary>Forgets all callbacks and counts from 0.</summary>
    public void OnClearAll()
    {
        _frameDataDic.Clear();
        OnResetFrame();
    }

    public void OnResetFrame()
    {
        _currentFrame = 0;
        _startTime = Now;
    }

    public int GetCurrentFrame() => _currentFrame;

    /// <summary>The first step after some milliseconds.</summary>
    public static int ToFrame(float time) => (int)(time / (_perFrameTime * 1000)) + 1;

    /// <summary>Calls back that many steps from now, with the step's number. The same callback may be added several times.</summary>
    public void AddFrameEvent(int frame, Action<int> callBack)
    {
        int step = _currentFrame + frame;
        if (!_frameDataDic.TryGetValue(step, out var due)) _frameDataDic[step] = due = [];
        due.Add(callBack);
    }

    /// <summary>Takes a callback out of all steps.</summary>
    public void RemoveFrameEvent(Action<int> callBack)
    {
        foreach (var due in _frameDataDic.Values) due.RemoveAll(other => other == callBack);
    }

    protected override void OnFrame()
    {
        double steps = (Now - _startTime) / _perFrameTime;
        int whole = (int)steps, from = _currentFrame;
        if (whole < 1) return;
        _startTime = Now - (steps - whole) * _perFrameTime;
        _currentFrame += whole;
        // The last step runs again: something may have been added for it since.
        for (int step = from; step <= from + whole; step++) Trigger(step);
    }

    void Trigger(int step)
    {
        if (!_frameDataDic.TryGetValue(step, out var due)) return;
        // What a callback adds for this very step waits for the next time, or one that adds itself would never end.
        for (int left = due.Count; left > 0 && due.Count > 0; left--)
        {
            var callBack = due[0];
            due.RemoveAt(0);
            Object.Stage.Guard(callBack, step);
        }
        if (due.Count == 0) _frameDataDic.Remove(step);
    }
}
