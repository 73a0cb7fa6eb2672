namespace Starstack.Game;

/// <summary>A talent, known by its sign.</summary>
public sealed class HeroTalentItem : HeroSkillItem
{
    protected override void ShowPicture(string? icon) => SetSprite("icon", ConstConfig.SkillIconRoot + icon);
}
