using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The extra line that a piece will gain by being fed; it fades in and out to be noticed.</summary>
public sealed class SynthesisEquipmentAttributeItem : ScreenPart
{
    const double Fading = 1, Staying = 0.5;

    /// <param name="quality">The piece's quality now.</param>
    public void UpdateUI(int result, int quality)
    {
        int group = equipment.Get(result)?.group ?? 0, reached = item.Get(result)?.quality ?? 0;
        var lines = GameHelp.GetExtraAttribute(reached, group).FindAll(line => line.skill.Length > 0);
        Object.Active = lines.Count > 0 && lines[^1].quality > quality;
        if (!Object.Active) return;
        var (name, value) = GearGain.Of(lines[^1]);
        Say("txtAttribute", EquipSkillBar.FirstName + lines.Count - 1);
        SetText("txtAttributeValue", $"{name} {value.InGreen()}");
    }

    protected override void OnShown()
    {
        var group = Object.Get<Group>()!;
        group.Alpha = 1;
        Object.Stage.Tweens.Sequence(this)
            .Append(group.FadeTo(0, Fading).Ease(Ease.Linear)).Wait(Staying)
            .Append(group.FadeTo(1, Fading).Ease(Ease.Linear)).Wait(Staying).Loop().RealTime();
    }

    protected override void OnHidden() => this.KillTweens();
}
