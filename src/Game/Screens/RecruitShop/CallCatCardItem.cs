using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A card of a draw, which lies face down and turns over. It shows new heroes alive, and known ones as souls.</summary>
public sealed class CallCatCardItem : ScreenPart
{
    const double HalfTurn = 0.075, Trembling = 0.4, Shining = 0.7;

    /// <summary>The qualities from which a card glows, and from which its back is golden.</summary>
    const int Fine = 4, Great = 5;

    RecruitDrawObj draw = null!;
    item shown = null!;

    public bool IsTurned { get; private set; }

    public bool IsGreat => shown.quality >= Great;

    /// <summary>The hero or item that was drawn, whatever the player got for it.</summary>
    public int Source => draw.source_item.id;

    /// <summary>Who is presented when the card has turned: a new hero, or one whose souls are rare.</summary>
    public itemInfo? Guest => item.Get(Source)?.type != ItemTypes.Hero ? null
        : draw.converted_item_list is not [var souls, ..] ? new(Source, 1) : IsGreat ? souls : null;

    /// <summary>Fills the card with what was drawn, face down.</summary>
    public void Fill(RecruitDrawObj drawn)
    {
        draw = drawn;
        var gain = drawn.converted_item_list.FirstOrDefault() ?? drawn.source_item;
        shown = item.Get(gain.id)!;
        var (look, hero) = (quality_res.Get(shown.quality)!, cat.Get(shown.id));
        SetSprite("turn/CloseCard", look.draw_hero_backboard);
        SetSprite("turn/openCard", look.draw_hero_frame_bg);
        SetActive("turn/openCard/hero", hero != null);
        SetActive("turn/openCard/thing", hero == null);
        if (hero != null)
        {
            HeroFigures.Show(Find<ScreenSkeleton>("turn/openCard/hero/heroRoot/figure"), hero.id);
            SetSprite("turn/openCard/hero/typeImage/icon", cat_career.Get(hero.type)?.superscript ?? "");
            ShowPicture("turn/openCard/hero/badge", hero.quality_res);
            SetText("turn/openCard/hero/heroName", GameHelp.GetItemName(hero.id));
        }
        else
        {
            SetSprite("turn/openCard/thing/propIcon", ConstConfig.iconRoot + shown.icon);
            SetActive("turn/openCard/thing/imgSoul", shown.type == ItemTypes.Soul);
            SetText("turn/openCard/thing/itemName", GameHelp.GetItemName(shown.id));
            SetText("turn/openCard/thing/itemNum", $"×{gain.num}");
        }
        var tool = item.Get(recruit_reward.Get(drawn.reward_id)?.tool_cat ?? 0);
        SetActive("turn/openCard/toolCatIcon", tool != null);
        if (tool != null) SetSprite("turn/openCard/toolCatIcon", ConstConfig.iconRoot + tool.icon);
        SetActive("burst", false);
        // The next draw may come while the last card of the one before is turning.
        FindGo("turn").KillTweens();
        FindGo("turn").LocalScale = Vector3.One;
        Show(face: false);
    }

    /// <summary>Shakes a great card before it turns. Returns the seconds that this takes.</summary>
    public double Tremble()
    {
        GameSound.PlaySound(SoundIds.GreatCard);
        FindGo("turn").Shake(new Vector3(9, 9, 0), Trembling, 30, fadeOut: false).RealTime();
        FindGo("turn").ScaleTo(1.1f, Trembling).RealTime();
        return Trembling;
    }

    public void Turn()
    {
        if (IsTurned) return;
        IsTurned = true;
        if (shown.quality >= Fine) Shine();
        else GameSound.PlaySound(SoundIds.CardTurned);
        var sides = FindGo("turn");
        sides.KillTweens(complete: true);
        Object.Stage.Tweens.Sequence(sides).Append(sides.ScaleToX(0, HalfTurn).Ease(Ease.Linear)).Call(() => Show(face: true))
            .Append(sides.ScaleTo(1.12f, HalfTurn).Ease(Ease.Linear)).Append(sides.ScaleTo(1, 2 * HalfTurn)).RealTime();
    }

    /// <summary>Makes light break out from under the card, over all others.</summary>
    void Shine()
    {
        GameSound.PlaySound(SoundIds.FineCard);
        Object.SetLast();
        SetActive("burst", true);
        var light = FindCanvasGroup("light");
        light.Alpha = 1;
        light.FadeTo(0, Shining).Ease(Ease.InQuad).RealTime();
        light.Object.LocalScale = new Vector3(0.3f);
        light.Object.ScaleTo(IsGreat ? 1.4f : 0.9f, Shining).RealTime();
        light.Object.LocalAngle = 0;
        light.Object.TurnTo(30, Shining).RealTime();
    }

    public void Show(bool face)
    {
        IsTurned = face;
        SetActive("turn/glow", IsGreat || face && shown.quality >= Fine);
        SetActive("turn/CloseCard", !face);
        SetActive("turn/openCard", face);
    }
}
