namespace Starstack.Game;

/// <summary>The bar above a unit.</summary>
public abstract partial class Entity
{
    public void SetBarNode(bool value) => GameObjectTools.SetActive(entityInfo.barNode?.Object, value && Fight.Current.Referee.ShowsBars);

    /// <summary>Colours the health of the other side's cats red: in a match both sides have cats.</summary>
    void ColourBar()
    {
        if (entityInfo is { campType: CampType.Enemy, barNode.HpBar: { } bar })
            bar.Sprite = ResManager.Instance.LoadSprite("unit-fill-monster");
    }

    /// <summary>Updates everything on the bar.</summary>
    public void OnUpdateProperty()
    {
        OnUpdateShieldAndHp();
        OnUpdateMp();
        SetBarNode(!entityInfo.IsOnShelf && !entityInfo.isExplosion);
    }

    public void OnUpdateMp()
    {
        var set = entityInfo.baseAtrribute;
        entityInfo.barNode?.UpdateMp(set.maxMp > 0 ? set.mp / set.maxMp : 0);
        if (entityInfo.type == ObjectType.hero && set.mp >= set.maxMp && entityInfo.entityCtrlState == EntityCtrlState.War)
            Fight.Current.Referee.OnManaFull(this);
    }

    /// <summary>What a full bar stands for: a cat's shield can add to it.</summary>
    float GetHpTotalValue
    {
        get
        {
            var set = entityInfo.baseAtrribute;
            return entityInfo.type == ObjectType.hero ? Math.Max(set.maxHp, set.hp + set.shieldValue) : set.maxHp;
        }
    }

    public void OnUpdateShieldAndHp()
    {
        BuffEffectManager.instance.ShowShield(this, entityInfo.baseAtrribute.shieldValue > 0);
        if (entityInfo.barNode is not { } bar || GetHpTotalValue is not (> 0 and var total)) return;
        var set = entityInfo.baseAtrribute;
        bar.UpdateHp(set.hp / total);
        bar.UpdateShield(entityInfo.type == ObjectType.hero ? set.shieldValue / total : 0);
        if (State.levelCharBloodUnit > 0)
            bar.UpdateBloodLine(Math.Min(MathUtils.round(total / State.levelCharBloodUnit), State.levelCharBloodUnitNumMax));
    }
}
