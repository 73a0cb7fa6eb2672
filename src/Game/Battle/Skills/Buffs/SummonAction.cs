using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Calls monsters into the fight, beside whoever calls them.</summary>
public static class SummonAction
{
    /// <summary>So far above or below him they look for room, when there is none around him.</summary>
    const int Farthest = 5;

    /// <param name="row">Its values are kinds of monsters, each with how many.</param>
    public static void RunAction(buff row, Entity caller) => caller.charSkillSystem.Tell(Call(row, caller));

    static IEnumerable<Until> Call(buff row, Entity caller)
    {
        var kinds = row.buff_value.SelectMany(kind => Enumerable.Repeat(kind.At(0), kind.At(1))).ToArray();
        var around = GameHelp.GetLandRangeIds(caller, caller.entityInfo.GetAtkRangeId(row.damage_range), caller.entityInfo.landId);
        int[] lands = [.. around.Where(land => !GameHelp.IsUseGridLand(land)).Take(kinds.Length)];
        if (caller.entityInfo.GetFightConfig()?.Look(caller.charSkillSystem.currentUseSkillData?.IsSkill != false).Summons is { summonName.Length: > 0 } look)
        {
            int order = look.layerOrder < 1 ? GameGlobalVar.dragRenderSort : GameGlobalVar.effectSortMax;
            foreach (int land in lands) Fight.Current.Picture.PlayOnce(look.summonName, AreaManager.instance.GetLandWorldPosition(land), order, look.scale);
            // Those who come out of a fallen one come at once: nobody is left to wait for them, and the round would be over.
            if (!caller.IsDie) yield return new Until(look.delayTime * ConstConfig.oneThousandth);
        }
        for (int i = 0; i < kinds.Length; i++)
        {
            // Somebody may have come there meanwhile.
            int landId = i < lands.Length && !GameHelp.IsUseGridLand(lands[i]) ? lands[i] : AttackGridRule.CheckSingleDirEmpty(caller, Farthest);
            if (AreaManager.instance.getLandAreaTile(landId) is { } place)
                GameEnemyManager.instance.OnGenerate(landId, kinds[i], starLv: 1, place.landGo.Position)?.OnStartFight();
        }
    }
}
