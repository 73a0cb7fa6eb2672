using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Cuts a hole in the cover on the same object. The hole follows the target.</summary>
public sealed class Guide : Component
{
    public SceneObject? target;

    /// <summary>See <see cref="HoleEffect.Rounding"/>.</summary>
    public float rounding;

    protected override void OnCreated()
    {
        if (Object.Get<Image>() is { } cover) cover.Effect = new HoleEffect { Around = target, Rounding = rounding };
    }
}
