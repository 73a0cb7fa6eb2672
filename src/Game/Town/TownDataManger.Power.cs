using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>How strong the line-up is, and the hero in focus.</summary>
public sealed partial class TownDataManger
{
    /// <summary>A hero's attributes, as the server last sent them.</summary>
    public HeroHetAttrInfo heroHetAttrInfo = new();

    /// <summary>The line-up's power, before a change and after it.</summary>
    public float firecurrentTotalNum { get; private set; }
    public float fireNextTotalNum { get; private set; }

    void AddPower() => On<HeroHetAttrInfo>(Protocol.Hero.ToHeroHetAttrInfo(), info =>
    {
        heroHetAttrInfo = info;
        info.attr_list.Sort((a, b) => a.key.CompareTo(b.key));
    });

    /// <summary>An attribute of the hero in focus, plus the general one that counts toward it, like defence toward magic defence.</summary>
    public static float ReturnFireNumText(AttributesType attribute)
    {
        var hero = AttributeManager.Of(State.heroIdLvAndQuality);
        var general = attribute_type.All.FirstOrDefault(row => row.convert_attr.Contains((int)attribute));
        return hero[attribute] + (general == null ? 0 : hero[(AttributesType)general.id]);
    }

    static float LineUpPower => State.fightCatIds.Where(id => id != 0).Sum(AttributeManager.GetHeroCombatPower);

    public void CalCurrentFireNum() => firecurrentTotalNum = LineUpPower;
    public void CalCurrentNextNum() => fireNextTotalNum = LineUpPower;

    /// <summary>Shows how the power has changed, if the hero is in the line-up.</summary>
    /// <param name="height">One of the heights of <see cref="FireTextPanel"/>.</param>
    /// <param name="hero">Whose power has changed, 0 for nobody's; the hero in focus if omitted.</param>
    public void OpenFireText(float height = FireTextPanel.BelowValues, int? hero = null)
    {
        int changed = hero ?? State.heroIdLvAndQuality;
        // Empty places of the line-up are 0, too.
        if (changed != 0 && State.fightCatIds.Contains(changed)) OpenHeroUpFireText(height);
        else EventName.UpDateFireText.Raise();
    }

    public void OpenHeroUpFireText(float height = FireTextPanel.BelowValues) => GameUIManager.Open(UIModule.FireTextPanel, height);
}
