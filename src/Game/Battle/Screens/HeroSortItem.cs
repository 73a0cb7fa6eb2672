namespace Starstack.Game;

/// <summary>What one cat has done. Its bars are stacked: attacks, magic, and whatever else there was.</summary>
public sealed class HeroSortItem : ScreenPart
{
    public void UpdateUI(DamageData cat, float mostDealt, float mostHealed, float mostTaken)
    {
        Find<HeroCell>("hero").Show(cat.heroId, cat.quality, level: 0);
        SetSprite("start", $"star-step-{Math.Clamp((cat.star + 1) / 2, 1, 4)}");
        SetText("start/text", $"{cat.star}");
        ShowBar("dealt", cat.allDamageValue, mostDealt, cat.atkDamageValue, cat.apDamageValue);
        ShowBar("healed", cat.treatValue, mostHealed, cat.treatValue, 0);
        ShowBar("taken", cat.allSufferDamageValue, mostTaken, cat.sufferAtkDamageValue, cat.sufferApDamageValue);
    }

    /// <summary>Shows a stacked bar: the shorter parts lie on top of the longer ones.</summary>
    void ShowBar(string bar, float all, float most, float attack, float magic)
    {
        SetText($"{bar}/text", ((long)all).ToFormattedString());
        float share = most > 0 ? 1 / most : 0;
        FindImage($"{bar}/other").FillAmount = all * share;
        FindImage($"{bar}/ap").FillAmount = (attack + magic) * share;
        FindImage($"{bar}/ad").FillAmount = attack * share;
    }
}
