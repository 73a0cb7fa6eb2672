namespace Starstack.Game;

/// <summary>Turns a cat into another one, as soon as its skill's movement is over. It is itself again in the next round.</summary>
public sealed class ShapeShiftingBuff : OnceBuff
{
    /// <summary>Seconds that it waits at most for the end of that movement.</summary>
    const double Longest = 2.6;

    protected override void OnRun() => ownerEntity.charSkillSystem.BeginStory(Change(ownerEntity, RawValue));

    static IEnumerable<Until> Change(Entity cat, int shape)
    {
        // A normal attack may end first: then it waits on for the end of the skill's movement.
        for (double latest = Fight.Current.RealTime + Longest, left = Longest; left > Fight.Step; left = latest - Fight.Current.RealTime)
        {
            yield return new Until(left, EventName.EntityAnimationFinish);
            if (cat.entityInfo.modelState != ModelState.Attack) break;
        }
        if (cat.IsDie) yield break;
        if (State.isSkillEditor)
        {
            EventName.EditorTransformCatId.Raise(shape);
            yield break;
        }
        var info = cat.entityInfo;
        if (Fight.Current.Cats.DynamicAddCat(info.landId, shape, info.baseAtrribute.starLv, info.modelDir, info.resConfigId, info.campType)
            is not { } changed) yield break;
        changed.entityInfo.BecomeShapeOf(info);
        changed.TakeLink(cat);
        cat.Leave();
        // By leaving, the old shape has freed the tile that both were on.
        changed.SetLandId(changed.entityInfo.landId);
    }
}
