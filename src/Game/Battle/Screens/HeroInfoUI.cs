using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>All about a cat in a fight. What it wears can be taken off here.</summary>
public sealed class HeroInfoUI : UnitInfoPanel
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Press("clickBg", () =>
        {
            GameSound.PlaySound(SoundIds.Back);
            OnClose();
        });
    }

    protected override void ShowUnit()
    {
        base.ShowUnit();
        SetText("bg/who/countTxt/text", LangageContent.Level(Unit.Hero?.lv ?? 1));
        HeroFigures.ShowModel(Find<ScreenSkeleton>("bg/who/hero/figure"), Unit.charResource.id);
        SetSprite("bg/who/levelIcon", $"{ConstConfig.commonSpriteRoot}starLv{Unit.baseAtrribute.starLv}");
        var worn = Unit.inWarEquipInfo.GetEquipList();
        for (int i = 0; i < EntityEquipInfo.Places; i++)
            Find<HeroPropertyEquipNode>($"bg/infoBg{i + 1}").SetEquip(Data, i < worn.Count ? worn[i] : null);
    }
}
