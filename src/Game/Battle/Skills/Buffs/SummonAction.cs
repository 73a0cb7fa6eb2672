using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Calls monsters into the fight, beside whoever calls them.</summary>
public static class SummonAction
{
    /// <param name="row">Its values are kinds of monsters, each with how many.</param>
    public static void Run(buff row, Entity caller)
    {
        var lands = GameHelp.GetLandRangeIds(caller, caller.entityInfo.GetAtkRangeId(row.damage_range), caller.entityInfo.landId);
        foreach (var kind in row.buff_value)
            for (int i = 0; i < kind.At(1); i++)
            {
                int landId = Array.Find(lands, land => !GameHelp.IsUseGridLand(land)) is > 0 and var near ? near : AStarFind.GetNewLandId(caller);
                if (AreaManager.instance.getLandAreaTile(landId) is { } place)
                    GameEnemyManager.instance.OnGenerate(landId, kind.At(0), starLv: 1, place.landGo.Position)?.OnStartFight();
            }
    }
}
