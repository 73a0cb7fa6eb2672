using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The objects that the game finds by name from its first moment.</summary>
public static class GameScene
{
    public static void Build()
    {
        Phrase.Lookup = LangageContent.GetLangage;
        new SceneObject("MainCamera").Add<Camera>().Object.Add<CameraShake>();
        // Screens are overlays: the interface's camera draws nothing, and is only there for code that asks for it.
        new SceneObject("UICamera").Add<Camera>().Draws = false;
        var root = SceneObject.OverFrame("UIRoot");
        root.Add<SoundFinger>().clickName = SoundIds.AnyPress;
        var main = new SceneObject("mainCanvas", root);
        main.Box.Fill();
        var war = new SceneObject("WarNode") { LocalPosition = new(0, CameraManager.combineY, 0) };
        foreach (var name in (string[])["heroNode", "monsterNode", "obstacleNode", "equipNode", "effectNode"])
            _ = new SceneObject(name, war);
    }
}
