using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Keeps the player's open features as the server knows them.</summary>
public sealed class FunctionManger : MonoSingleton<FunctionManger>
{
    const int Tasks = 3040;
    bool _isInit;

    public void OnInit()
    {
        if (_isInit) return;
        _isInit = true;
        EventManager.AddListener(Protocol.Function.ToFunctionInfoId(), data => OnFunctionInfo(Json.Read<OpenFunctionInfo>((JsonObject)data!)));
        EventManager.AddListener(Protocol.Function.ToOpenFunctionInfoId(), OnToOpenFunctionInfoId);
    }

    static void OnFunctionInfo(OpenFunctionInfo info)
    {
        var player = PlayerManager.instance.SelfPlayer;
        player.openFunctionList.Clear();
        foreach (int id in info.opened_id_list ?? []) player.AddOpenFunctionList(id, false);
        GameHelp.LoginAnswered(LoginRequestInfo.reqFunction);
        RedDotManager.instance.Set(RedConfig.MainTaskRedPath, GameHelp.IsOpenFunctionPanelConfig(Tasks) ? TowerData.Instance.ClaimableTasks : 0);
    }

    /// <summary>Online rewards tell their state as soon as they are open.</summary>
    static void OnToOpenFunctionInfoId(object? data)
    {
        if (GameNetWork.instance.Notes.Of<OpenFunctionEntity>((JsonObject)data!) is { function_id: OnlineRewardInfo.funcId })
            GameNetWork.instance.netLogic.SendOnlineRewardGetInfo();
    }
}
