using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A node tagged "box" that takes what a finger drops. What is already there swaps places with it.</summary>
public sealed class BoxNode : Component, IDropped
{
    public void OnDropped(PointerPress press)
    {
        if (press.Dragged is not { Tag: ConstConfig.TagsProps } dropped || dropped.Get<BasePropsNode>() is not { Home: { } home }) return;
        if (Object.Children.FirstOrDefault(child => child.Tag == ConstConfig.TagsProps) is { } here) Put(here, home);
        Put(dropped, Object);
    }

    static void Put(SceneObject node, SceneObject box)
    {
        node.SetParent(box);
        node.LocalPosition = default;
    }
}
