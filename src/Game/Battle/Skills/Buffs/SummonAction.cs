using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Summons monsters into the fight, next to the unit that calls them.</summary>
public static class SummonAction
{
    /// <summary>How far above or below the caller to look for room, if there is none around it.</summary>
    const int Farthest = 5;

    /// <param name="row">Its values are kinds of monsters, each with how many.</param>
    /// <param name="look">How they appear. Without art they are there at once.</param>
    public static void RunAction(buff row, Entity caller, SummonInfo? look) => caller.charSkillSystem.BeginStory(Call(row, caller, look));

    static IEnumerable<Until> Call(buff row, Entity caller, SummonInfo? look)
    {
        var map = MapManager.Map;
        var around = GameHelp.GetLandRangeIds(caller, caller.entityInfo.GetAtkRangeId(row.damage_range), caller.entityInfo.landId);
        List<(int Kind, int LandId)> called = [];
        foreach (int kind in row.buff_value.SelectMany(kind => Enumerable.Repeat(kind.At(0), kind.At(1))))
        {
            int landId = FindRoom();
            // No other unit may walk there meanwhile.
            if (landId != -1 && map.LockMapTile(landId, kind)) called.Add((kind, landId));
        }
        try
        {
            if (look is { summonName.Length: > 0 })
            {
                int order = look.layerOrder < 1 ? GameGlobalVar.dragRenderSort : GameGlobalVar.effectSortMax;
                foreach (var (_, landId) in called)
                    Fight.Current.Picture.PlayOnce(look.summonName, AreaManager.instance.GetLandWorldPosition(landId), order, look.scale);
                // The monsters of a fallen caller come at once: if no other monster is left, the round would end before they
                // came.
                if (!caller.IsDie) yield return new Until(look.delayTime * ConstConfig.oneThousandth);
                if (!Fight.Current.Referee.IsOpen) yield break;
            }
            foreach (var (kind, landId) in called)
            {
                map.UnLockMapTile(landId, kind);
                // A new wave may have landed on the tile meanwhile.
                int free = GameHelp.GetGridEntity(landId) == null ? landId : FindRoom();
                if (free != -1)
                    GameEnemyManager.instance.OnGenerate(free, kind, starLv: 1,
                        AreaManager.instance.GetLandWorldPosition(free))?.OnStartFight();
            }
        }
        finally
        {
            foreach (var (kind, landId) in called) map.UnLockMapTile(landId, kind);
        }

        int FindRoom() =>
            around.FirstOrDefault(land => !GameHelp.IsUseGridLand(land), -1) is not -1 and var near
                ? near : AttackGridRule.CheckSingleDirEmpty(caller, Farthest);
    }
}
