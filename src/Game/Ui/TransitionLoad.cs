using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On the prompt before a level: wipes over to it, unless the level has ended meanwhile.</summary>
public sealed class TransitionLoad : Component
{
    public void LoadScene()
    {
        if (Levels.isGameOver) return;
        GameUIManager.Open(UIModule.CutscenePanel);
    }
}
