using System.Collections;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Loads one picture or template while the game goes on, and keeps it for its object.</summary>
public sealed class ResAsyncNode : Component
{
    public enum ResType { None = -1, Prefab = 1, Image = 2 }

    public Sprite? resSprite { get; private set; }
    public SceneObject? resGo { get; private set; }

    /// <summary>Calls back with a picture once it is loaded. An earlier request is dropped.</summary>
    public void OnLoadImage(string path, Action<Sprite>? callBack, ResType type)
    {
        StopRoutines();
        if (type != ResType.None) Run(Load(path, callBack, type));
    }

    IEnumerator Load(string path, Action<Sprite>? callBack, ResType type)
    {
        var handle = Addressables.LoadAsync(path);
        while (!handle.IsDone) yield return null;
        if (type == ResType.Prefab) resGo = handle.Result as SceneObject ?? resGo;
        else if (handle.Result is Sprite sprite)
        {
            resSprite = sprite;
            callBack?.Invoke(sprite);
        }
    }
}
