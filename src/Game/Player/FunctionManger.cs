using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>Keeps the player's open features as the server knows them.</summary>
public sealed class FunctionManger : MonoSingleton<FunctionManger>
{
    protected override void Init()
    {
        On<OpenFunctionInfo>(Protocol.Function.ToFunctionInfoId(), OnFunctionInfo);
        To<OpenFunctionEntity>(Protocol.Function.ToOpenFunctionInfoId(), OnToOpenFunctionInfoId);
    }

    static void OnFunctionInfo(OpenFunctionInfo info)
    {
        Player.openFunctionList.Clear();
        foreach (int id in info.opened_id_list ?? []) Player.AddOpenFunctionList(id, false);
        SignInCourse.Answered(LoginRequestInfo.reqFunction);
        RedDotManager.instance.Set(RedConfig.MainTaskRedPath,
            GameHelp.IsOpenFunctionPanelConfig(Openings.Tasks) ? TowerData.Instance.ClaimableTasks : 0);
    }

    /// <summary>Asks for the state of online rewards once they are open.</summary>
    static void OnToOpenFunctionInfoId(OpenFunctionEntity asked)
    {
        if (asked.function_id == OnlineRewardInfo.funcId) Net.SendOnlineRewardGetInfo();
    }
}
