using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Plays a sound whenever a finger is lifted from the interface, unless a list scrolls.</summary>
public sealed class SoundFinger : Component
{
    /// <summary>The sound's id.</summary>
    public string clickName = "";

    InputEventManager? input;

    protected override void OnShown()
    {
        input = InputEventManager.Instance;
        input.onFinger1EndEvent += OnFingerEnd;
    }

    protected override void OnHidden() => input!.onFinger1EndEvent -= OnFingerEnd;

    void OnFingerEnd(Vector3 at)
    {
        // What was pressed may have hidden itself by now.
        if (Object.Stage.Input.Under != null && !Town.isDragRect) GameSound.PlaySound(clickName);
    }
}
