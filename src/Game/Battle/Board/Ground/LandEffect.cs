using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A light on a tile: shows some pictures in turn, then goes out.</summary>
public sealed class LandEffect(WorldSprite? render)
{
    string[] sprites = [];
    float interval;
    int next, timeHandler = -1;

    /// <summary>Shows pictures from the board art, each for some seconds, replacing any earlier ones.</summary>
    public void Play(string[] names, float seconds)
    {
        Reset();
        (sprites, interval) = (names, seconds);
        ShowNext();
    }

    public void Reset()
    {
        Fight.Current.Cancel(timeHandler);
        (next, timeHandler) = (0, -1);
        if (render.Alive()) render.Sprite = null;
    }

    void ShowNext()
    {
        if (next == sprites.Length)
        {
            Reset();
            return;
        }
        if (render.Alive()) render.Sprite = ResManager.Instance.LoadSprite(sprites[next]) ?? render.Sprite;
        next++;
        timeHandler = Fight.Current.After(interval, ShowNext);
    }
}
