using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A monster of the round.</summary>
public sealed class EnemyEntity : Entity
{
    const int ForFriends = 2;

    public EnemyEntity(monster row, int starLv) : base(ObjectType.enemy, ConstConfig.enemyNodeName)
    {
        entityInfo.monsterInfo = row;
        entityInfo.charResource = character_resoure.Get(row.model) ?? entityInfo.charResource;
        entityInfo.SetStarLv(starLv);
    }

    protected override SceneObject? Home => State.MonsterNode;

    protected internal override (int Normal, int[] Big) SkillIds =>
        (entityInfo.monsterInfo!.normal_atk_id, entityInfo.monsterInfo.skill_id);

    protected override void ReportTile(int before, int landId) => GameEnemyManager.instance.UpdateEnityAreaLand(before, landId, this);

    public override void FindNewRoute(bool isNear)
    {
        if (StopAndCheckReach()) return;
        var target = (WantsFriend(target => target == ForFriends) ? Nearest(Friends, preferRight: false) : null)
            ?? Nearest(Foes, preferRight: false);
        if (target != null) FindRoute(target);
    }
}
