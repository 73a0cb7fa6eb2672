namespace Starstack.Game;

/// <summary>A talent, marked by its icon.</summary>
public sealed class HeroTalentItem : HeroSkillItem
{
    protected override void ShowPicture(string? icon) => SetSprite("icon", ConstConfig.SkillIconRoot + icon);
}
