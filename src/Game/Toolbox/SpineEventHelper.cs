using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Tells listeners when a figure reaches a key frame of a certain name, and when one of its movements ends.</summary>
public sealed class SpineEventHelper
{
    readonly Dictionary<string, Listeners<KeyFrame>> keyFrames = [];
    readonly Skeleton skeleton;

    public SpineEventHelper(Skeleton skeleton)
    {
        this.skeleton = skeleton;
        skeleton.KeyFrames.Add(moment => keyFrames.GetValueOrDefault(moment.Name)?.Raise(moment));
    }

    public void AddCustomEventHandler(string name, Action<KeyFrame> listener)
    {
        if (!keyFrames.TryGetValue(name, out var list)) keyFrames[name] = list = new();
        list.Add(listener);
    }

    /// <param name="listener">Without one, all listeners to this key frame are removed.</param>
    public void RemoveCustomEventHandler(string name, Action<KeyFrame>? listener = null)
    {
        if (listener == null) keyFrames.Remove(name);
        else keyFrames.GetValueOrDefault(name)?.Remove(listener);
    }

    public void AddEndEventHandler(Action<AnimationEntry> listener) => skeleton.Ended.Add(listener);

    public void RemoveEndEventHandler(Action<AnimationEntry> listener) => skeleton.Ended.Remove(listener);
}
