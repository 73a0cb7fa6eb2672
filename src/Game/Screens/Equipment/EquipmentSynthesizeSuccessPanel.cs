using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows what a piece has gained by becoming a better one.</summary>
public sealed class EquipmentSynthesizeSuccessPanel : BasePannel<EquipmentSynthesizeSuccessPanel.OpenData>
{
    /// <summary>The piece before and after.</summary>
    public sealed record OpenData(EquipmentObj LastEquipmentObj, EquipmentObj NextEquipmentObj);

    const int HighestLevel = 3588;

    /// <summary>How much shorter the window is without a new line.</summary>
    const float LineHeight = 144;

    float fullHeight, tipAt;

    protected override void OnCreated()
    {
        (fullHeight, tipAt) = (FindRectTransform("bg/window").Height, FindRectTransform("bg/txtTip").Anchored.Y);
        Press("btnClose", OnClose);
    }

    public override void OnEnable()
    {
        var (before, after) = (Data.LastEquipmentObj, Data.NextEquipmentObj);
        // If no hero wears it, the first of the line-up cheers.
        HeroFigures.Show(Find<ScreenSkeleton>("bg/node/imgCat"),
            after.hero_id != 0 ? after.hero_id : State.fightCatIds.FirstOrDefault(), "run");
        Find<GearCell>("bg/equipmentProp").Show(before.id, before.lv, wearer: 0);
        var better = Find<GearCell>("bg/equipmentProp2");
        better.Show(after.id, after.lv, wearer: 0);
        better.Object.Celebrate();
        var gains = GearGain.Of(before.id, before.lv);
        List<(GearGain? Gain, string Before, string After)> rows = [.. GearGain.Of(after.id, after.lv)
            .Select(gain => ((GearGain?)gain, "+" + gains.Find(old => old.Attribute == gain.Attribute).Text, "+" + gain.Text)),
            (null, $"{equipment.Get(before.id)?.strengthen_level_high}", $"{equipment.Get(after.id)?.strengthen_level_high}")];
        FindGo("bg/attributeUpBg").ShowCells<HeroUpAttributeItem, (GearGain? Gain, string Before, string After)>(rows, (row, entry) =>
        {
            if (entry.Gain is { } gain) row.UpdateUI((AttributesType)gain.Attribute, entry.Before, entry.After);
            else row.UpdateUI(Text(HighestLevel), entry.Before, entry.After, "arrow-up");
        });
        ShowNewLine(after, item.Get(before.id)?.quality ?? 0, item.Get(after.id)?.quality ?? 0);
    }

    /// <summary>Ends messages about gains, which would cover the workshop's buttons.</summary>
    public override void OnDisable() => GameHelp.HideChangeTips();

    void ShowNewLine(EquipmentObj piece, int before, int now)
    {
        var lines = GameHelp.GetExtraAttribute(now, equipment.Get(piece.id)?.group ?? 0).FindAll(line => line.skill.Length > 0);
        bool isNew = lines.Count > 0 && lines[^1].quality > before;
        SetActive("bg/unlockSkill", isNew);
        FindRectTransform("bg/window").Height = fullHeight - (isNew ? 0 : LineHeight);
        var tip = FindRectTransform("bg/txtTip");
        tip.Anchored = tip.Anchored with { Y = tipAt + (isNew ? 0 : LineHeight) };
        if (!isNew) return;
        Say("bg/unlockSkill/txtUnlockSkill", EquipSkillBar.FirstName + lines.Count - 1);
        var (name, value) = GearGain.Of(lines[^1]);
        SetText("bg/unlockSkill/txtSkillAttribute", $"{name} {value}");
    }
}
