using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The colours of numbers that rise over the screens.</summary>
public enum numColors { Blue, Green, PurPle, White, Yellow }

// Numbers and texts that rise from a place in the world, above all screens.
public sealed partial class GameUIManager
{
    /// <summary>The texts on show, by their callers' ids.</summary>
    readonly Dictionary<int, TextMeshProNode> textMeshDic = [];

    static SceneObject Above => UIManager.instance.GetLayer(UILayerConfig.UIMsgLayer)!.GetLayerGo();

    public void ShowNumEffect(numColors color, string text, Vector3 world)
    {
        if (SetUpManger.instance.isLessEffect) return;
        if (ResManager.Instance.LoadRes(ConstConfig.imgNumRoot + ConstConfig.imgNumColors[(int)color], isPool: true) is not { } node)
            return;
        node.SetParent(Above);
        node.GetOrAdd<ImageNum>().ShowNum(text, world);
    }

    /// <summary>Shows a text, or adds it to one of the same id that still shows.</summary>
    public void ShowTextMeshEffect(string template, string rootPath, string text, Vector3 world, float duration, int id)
    {
        if (!textMeshDic.TryGetValue(id, out var shown))
        {
            if (ResManager.Instance.LoadRes(rootPath + template, isPool: true) is not { } node) return;
            node.SetParent(Above);
            textMeshDic[id] = shown = node.GetOrAdd<TextMeshProNode>();
        }
        shown.ShowNum(text, world, duration, () => textMeshDic.Remove(id));
    }
}
