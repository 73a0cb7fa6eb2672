namespace Starstack.Engine;

/// <summary>Brings automatic layouts up to date at the end of each frame, innermost first, only where something changed.</summary>
public sealed class Layouts
{
    /// <summary>Tells that an object's size, children or visibility changed.</summary>
    internal static void Touch(SceneObject node) { _ = node; }

    /// <summary>Lays out an object and all below it now, hidden ones too.</summary>
    public void Rebuild(SceneObject node) { _ = node; }

    internal void Settle() { }
}
