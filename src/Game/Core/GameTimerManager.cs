using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Calls methods later or repeatedly. Timers run on real time, even while the game's time is paused. A
/// callback has at most one timer; a timer fires at most once a frame, even to catch up on missed firings.
/// </summary>
public sealed class GameTimerManager : Singleton<GameTimerManager>
{
    readonly List<TimerHandler> _timerHandlers = [];
    readonly Dictionary<int, TimerHandler> _timerDic = [];
    readonly HashSet<Action<float>> _timerActionDic = [];
    double _CurrTime;
    int _CurrFrame, _IdCode, walked;
    bool isInit;

    sealed class TimerHandler
    {
        public int Id, RepeatCount;
        public double Delay, ExeTime, DealTime;
        public bool Repeat, UseFrame;
        public required Action<float> Method;
        public Action? ComplateMethod;
    }

    public void OnInit()
    {
        Dispose();
        _CurrFrame = 0;
        _CurrTime = Stage.Current.Clock.RealTime;
        isInit = true;
    }

    /// <summary>
    /// Calls <paramref name="method"/> every <paramref name="delay"/> seconds with the seconds since its last call, as
    /// often as <paramref name="repeatCount"/> says (0: without end), then <paramref name="complateMethod"/> once.
    /// Returns the timer's id, or -1 when the callback has a timer already.
    /// </summary>
    public int DoTimer(float delay, Action<float>? method, int repeatCount = 1, Action? complateMethod = null)
    {
        if (repeatCount == 0) Stage.Current.Log.Info("=====repeatCount:0");
        return Create(false, delay, repeatCount, method, complateMethod);
    }

    /// <summary>The same, counted in frames.</summary>
    public int DoFrame(float delay, Action<float>? method, int repeatCount = 1, Action? complateMethod = null) =>
        Create(true, delay, repeatCount, method, complateMethod);

    public bool IsExists(int id) => _timerDic.ContainsKey(id);

    /// <summary>Ends a timer without calling its completion method; false if it isn't running.</summary>
    public bool Remove(int id)
    {
        if (!_timerDic.Remove(id, out var timer)) return false;
        _timerActionDic.Remove(timer.Method);
        _timerHandlers.Remove(timer);
        return true;
    }

    public void OnUpdate()
    {
        if (!isInit)
        {
            OnInit();
            return;
        }
        _CurrFrame++;
        _CurrTime = Stage.Current.Clock.RealTime;
        // The list may change during the loop: timers created meanwhile are checked in the same pass.
        for (walked = 0; walked < _timerHandlers.Count; walked++)
        {
            var timer = _timerHandlers[walked];
            if ((timer.UseFrame ? _CurrFrame : _CurrTime) >= timer.ExeTime - 1e-6) Fire(timer);
        }
    }

    public override void Dispose()
    {
        _timerHandlers.Clear();
        _timerDic.Clear();
        _timerActionDic.Clear();
    }

    int Create(bool useFrame, float delay, int repeatCount, Action<float>? method, Action? complateMethod)
    {
        if (!isInit) OnInit();
        if (repeatCount < 0 || method == null) return -1;
        if (!_timerActionDic.Add(method))
        {
            Stage.Current.Log.Info("=========重复=========");
            return -1;
        }
        var timer = new TimerHandler
        {
            Id = ++_IdCode, Delay = delay, RepeatCount = repeatCount, Repeat = repeatCount == 0, UseFrame = useFrame,
            ExeTime = (useFrame ? _CurrFrame : _CurrTime) + delay, DealTime = _CurrTime,
            Method = method, ComplateMethod = complateMethod,
        };
        _timerHandlers.Add(timer);
        _timerDic[timer.Id] = timer;
        return timer.Id;
    }

    void Fire(TimerHandler timer)
    {
        float elapsed = (float)(_CurrTime - timer.DealTime);
        timer.ExeTime += timer.Delay;
        timer.DealTime = _CurrTime;
        bool last = !timer.Repeat && timer.RepeatCount <= 1;
        if (last)
        {
            // Removed before the call, so that the callback may start its next timer.
            Remove(timer.Id);
            walked--;
        }
        Stage.Current.Guard(timer.Method, elapsed);
        if (last) Stage.Current.Guard(timer.ComplateMethod);
        else timer.RepeatCount--;
    }
}
