namespace Starstack.Game;

/// <summary>What a floor of the tower gives. Callers set the floor in <see cref="TowerData.isSelectRewardTower"/>.</summary>
public sealed class TowerRewardPanel : RewardListPanel
{
    const int YoursAfter = 7007;

    protected override bool KeepsOrder => true;

    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnEnable()
    {
        base.OnEnable();
        SwitchLanguages();
    }

    public override void SwitchLanguages() => Say("Middle/tipText", YoursAfter, TowerData.Instance.isSelectRewardTower?.id ?? 0);
}
