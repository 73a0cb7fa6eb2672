using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Tells about the pressed unit and the gear that it wears, while the fight goes on. The next press on the board closes it.
/// </summary>
public sealed class FireInfoPanel : UnitInfoPanel
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Press("bg", Hide);
        Hear(EventName.closeFireWeapen, Hide);
        Press("bg/who/playerNameBg/OpenButton", () =>
        {
            GameSound.PlaySound(SoundIds.Tap);
            GameUIManager.Open(UIModule.HeroInfoUI, Data);
            Hide();
        });
    }

    public override void OnDisable() => GameSound.PlaySound(SoundIds.Back);

    protected override void ShowUnit()
    {
        base.ShowUnit();
        SetActive("bg/who/playerNameBg/OpenButton", Unit.catInfo != null);
        SetSprite("bg/who/face/portrait/cat", ConstConfig.iconRoot + Unit.charResource.head_res);
        int star = Unit.baseAtrribute.starLv;
        SetSprite("bg/who/levelIcon", $"star-step-{Math.Clamp((star + 1) / 2, 1, 4)}");
        SetText("bg/who/levelIcon/text", $"{star}");
        FindGo("gear").ShowCells<FireDowm, EquipInfo>(Unit.inWarEquipInfo.GetEquipList(), (notes, piece) => notes.UpdaTeUI(piece));
    }
}
