using System.Text.Json.Nodes;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class PlayerPrefsTests : IDisposable
{
    readonly GameStage game = new();

    public PlayerPrefsTests() => PlayerManager.instance.OnInit();

    static PlayerPrefsDataManger Records => PlayerPrefsDataManger.Instance;

    static string Kept(string key) => PlayerPrefsUtils.GetStringPlayerPrefs(key);

    public void Dispose() => game.Dispose();

    /// <summary>Delivers the texts that the server keeps for the player.</summary>
    static void Restore(params (string Key, string Value)[] texts)
    {
        EventManager.Dispatch(Protocol.PlayerPrefsInfo.GetKvstoreList(), new JsonObject
        {
            ["kv_list"] = new JsonArray([.. texts.Select(text => new JsonObject { ["key"] = text.Key, ["value"] = text.Value })]),
        });
    }

    [Fact]
    public void Nothing_is_saved_before_the_server_copy_is_known()
    {
        Records.SetPvpAutoBattleState(true);
        game.Run(3);
        Assert.Equal("", Kept("userData"));
        Restore(("userData", """{"IsSkipHeroRecruitmentAnimation":true}"""));
        Records.SetPvpAutoBattleState(true);
        game.Run(1.1);
        Assert.Contains("\"IsSkipHeroRecruitmentAnimation\":true,\"IsPvpAutoBattle\":true", Kept("userData"));
    }

    [Fact]
    public void A_broken_saved_text_does_not_affect_the_others()
    {
        Restore(("levelData", "{"), ("heroisClick", """{"heroClickList":[null]}"""), ("userData", """{"IsPvpAutoBattle":true}"""));
        Assert.True(Records.GetUserData().IsPvpAutoBattle);
    }

    /// <summary>A text set before the sign-in would be sent after it, perhaps for another player.</summary>
    [Fact]
    public void Nothing_is_sent_before_a_player_signs_in()
    {
        foreach (var (role, text) in new[] { (0, "nobody's"), (7, "somebody's") })
        {
            Player.SetPlayerInfo(new NetPlayerInfo { role_id = role });
            PlayerPrefNet.SetPlayerPrefSet("userData", text);
        }
        Assert.Equal([new c2s_kvstore_set_Info("userData", "somebody's")], GameNetWork.instance.Notes.Pending<c2s_kvstore_set_Info>());
    }

    [Fact]
    public void Changes_are_saved_once_a_second_and_when_the_game_ends()
    {
        Restore();
        game.Run(1.5);
        for (int i = 1; i <= 2; i++) Records.SetLevelDataDifficulty(i);
        Assert.Equal("", Kept("levelData"));
        game.Run(1);
        Assert.Equal("""{"LevelDifficultyData":2}""", Kept("levelData"));
        game.Stage.Clock.Holds.Add(this);
        Records.SetLevelDataDifficulty(1);
        game.Run(2);
        Assert.Equal("""{"LevelDifficultyData":2}""", Kept("levelData"));
        game.Stage.Dispose();
        Assert.Equal("""{"LevelDifficultyData":1}""", game.Stage.Preferences.GetText("levelData"));
    }
}
