using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A player's picture in a circle: the word "avatar" of the templates. A cat's head fills it, other pictures fit inside.</summary>
public sealed class AvatarCell : ScreenPart
{
    /// <summary>The picture of players who have none, or one that isn't known here.</summary>
    const int Unknown = 13201;

    public void Show(int headId)
    {
        var row = item.Get(headId) ?? item.Get(Unknown);
        bool cat = row?.type == ItemTypes.Hero;
        SetActive("face", cat);
        SetActive("icon", !cat);
        SetSprite(cat ? "face/cat" : "icon", ConstConfig.iconRoot + row?.icon);
    }
}
