using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A slot for a treasure that helps all heroes. It shakes while a chosen treasure waits for a slot.</summary>
public sealed class ArtifactEquipItem : ScreenPart
{
    const int Empty = 2101, OpensAtLevel = 3003;
    const float Shaking = 4;
    const double Out = 0.2, Back = 0.1;

    public artifact_formation Slot { get; private set; } = null!;

    public ArtifactObj? CurrentArtifactObj { get; private set; }

    public bool IsOpen => GameHelp.GetTeamLevel() >= Slot.condition_parameter;

    public Action<ArtifactEquipItem>? Pressed { get; set; }

    protected override void OnCreated() => Press("btnClick", () => Pressed?.Invoke(this));

    public void UpdateUI(artifact_formation slot)
    {
        (Slot, CurrentArtifactObj) = (slot, ArtifactSlots.In(slot.id));
        SetActive("pictures/piece", CurrentArtifactObj != null);
        SetActive("pictures/notUnlock", CurrentArtifactObj == null && IsOpen);
        SetActive("pictures/lock", CurrentArtifactObj == null && !IsOpen);
        if (CurrentArtifactObj != null)
        {
            Find<GearCell>("pictures/piece").Show(CurrentArtifactObj.id, CurrentArtifactObj.lv, wearer: 0);
            SetText("txtName", GameHelp.GetItemName(CurrentArtifactObj.id));
        }
        else if (IsOpen) Say("txtName", Empty);
        else Say("txtName", OpensAtLevel, slot.condition_parameter);
        FindTextMeshPro("txtName").Color = CurrentArtifactObj != null ? Inks.Brown : Inks.Pale;
        SetActive("RedDot", CurrentArtifactObj != null && GameHelp.CanEnhanceArtifact(CurrentArtifactObj.uid));
    }

    public void SelectUI(bool isSelect)
    {
        SetActive("imgSelect", isSelect);
        Object.KillTweens();
        Object.LocalAngle = 0;
        if (!isSelect) return;
        Object.Stage.Tweens.Sequence(Object)
            .Append(Object.TurnTo(-Shaking, Out)).Append(Object.TurnTo(0, Back).Ease(Ease.InOutQuad))
            .Append(Object.TurnTo(Shaking, Out)).Append(Object.TurnTo(0, Back).Ease(Ease.InOutQuad)).Loop();
    }
}
