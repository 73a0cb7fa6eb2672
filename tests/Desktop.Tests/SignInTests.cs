using Starstack.Game;
using Xunit;

namespace Starstack.Desktop.Tests;

/// <summary>The whole program but for its window: the game, the phone's stand-in and the local server.</summary>
public sealed class SignInTests : IDisposable
{
    readonly string saves = Directory.CreateTempSubdirectory("starstack-").FullName;

    public void Dispose() => Directory.Delete(saves, recursive: true);

    /// <summary>Starts the program and waits for the home picture.</summary>
    GameSession Open()
    {
        var game = new GameSession(new GameOptions { SaveFolder = saves, Seed = 1 });
        game.Stage.Log.Output = null;
        game.Start();
        // As in the program, the server starts when the game has begun to ask for it.
        game.Stage.Step(1 / 60.0);
        game.Server!.Start();
        for (int i = 0; i < 5000 && GameGlobalVar.instance.worldState != WorldState.MainCity; i++)
        {
            game.Stage.Step(1 / 60.0);
            Thread.Sleep(1); // the answers come over a real line
        }
        return game;
    }

    [Fact]
    public void A_guest_comes_home_without_a_word_and_is_known_again_after_a_crash()
    {
        var game = Open();
        long player = PlayerManager.instance.SelfPlayer.roleId;
        game.Kill();
        Assert.NotEqual(0, player);

        using var next = Open();
        Assert.Equal(player, PlayerManager.instance.SelfPlayer.roleId);
    }
}
