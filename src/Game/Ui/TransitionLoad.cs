using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On the banner after a round: wipes over to the next round, unless the level has ended meanwhile.</summary>
public sealed class TransitionLoad : Component
{
    public void LoadScene()
    {
        if (Levels.isGameOver) return;
        GameUIManager.Open(UIModule.CutscenePanel);
    }
}
