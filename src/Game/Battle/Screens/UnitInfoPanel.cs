using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What both screens about a fighting unit show: who it is, how it fares, and what it can do. They close when it is gone.
/// </summary>
public abstract class UnitInfoPanel : BasePannel<Entity>
{
    /// <summary>Seconds between updates of health and mana.</summary>
    const double Often = 0.2;

    const int Steps = 1522;

    protected EntityInfo Unit => Data.entityInfo;

    protected override void OnCreated()
    {
        Hear(EventName.UpdateEntityUIInfo, ShowUnit);
        Every(Often, () =>
        {
            if (Unit.isDestroy) Hide();
            else ShowHealth();
        });
    }

    public override void OnEnable() => ShowUnit();

    protected virtual void ShowUnit()
    {
        int quality = Unit.monsterInfo?.quality ?? cat_qualup.Get(Unit.Hero?.quality ?? 1)?.quality ?? 1;
        var look = quality_res.Get(quality)!;
        SetSprite("bg/who/face", look.item_frame);
        SetSprite("bg/who/playerNameBg", look.info_name_bg);
        SetText("bg/who/playerNameBg/heroName",
            Unit.monsterInfo is { } monster ? Text(monster.name_langId) : GameHelp.GetItemName(Unit.resConfigId));
        ShowHealth();
        SetText("bg/who/atk/text", $"{Value(AttributesType.atk)}");
        SetText("bg/who/ap/text", $"{Value(AttributesType.ap)}");
        SetText("bg/who/atkSpeed/text", $"{MathUtils.round(Unit.GetEntityAttribute(AttributesType.atkSpeed) * 100)}%");
        ShowSkill(skill.Get((Unit.catInfo?.skill_id ?? Unit.monsterInfo!.skill_id).At(0))
            ?? skill.Get(Unit.monsterInfo?.normal_atk_id ?? 0));
    }

    int Value(AttributesType type) => MathUtils.round(Unit.GetEntityAttribute(type));

    void ShowHealth()
    {
        ShowBar("bg/who/hp", Unit.baseAtrribute.hp, Value(AttributesType.maxHp));
        ShowBar("bg/who/mp", Unit.baseAtrribute.mp, Value(AttributesType.maxMp));
    }

    void ShowBar(string bar, float now, int most)
    {
        int left = MathUtils.round(now);
        FindImage($"{bar}/fill").FillAmount = most > 0 ? left / (float)most : 0;
        SetText($"{bar}/text", $"{left}/{most}");
    }

    /// <summary>Describes its skill, if that has a description. Some monsters have only a special normal attack.</summary>
    void ShowSkill(skill? row)
    {
        SetActive("bg/skill", row is { des_lang_id: > 0 });
        if (row is not { des_lang_id: > 0 }) return;
        SetSprite("bg/skill/head/face/portrait/cat", ConstConfig.SkillIconRoot + row.skill_icon);
        SetText("bg/skill/head/skillText", Text(row.name_id));
        SetText("bg/skill/head/step", Unit.StarSteps + Text(Steps));
        SetText("bg/skill/skillDesText",
            SkillHelp.ToSkillDescAttribue(row.id, Value(AttributesType.atk), Value(AttributesType.ap), Unit.StarSteps));
    }
}
