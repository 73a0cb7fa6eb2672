namespace Starstack.Game;

/// <summary>Shows what the chosen items of the bag would bring when taken apart, and asks whether to do it.</summary>
public sealed class GetRewardArtifactPanel : RewardListPanel
{
    const int Question = 3227;

    protected override void OnCreated()
    {
        Press("Middle/disButton", OnClose);
        Press("Middle/sureButton", TakeApart);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        SwitchLanguages();
    }

    public override void SwitchLanguages() => Say("Middle/tipText", Question, BagManger.Instance.SelectDeleteAllCount);

    void TakeApart()
    {
        Hide();
        BagManger.Instance.DeleteItem();
    }
}
