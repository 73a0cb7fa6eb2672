using System.Collections;
using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Introduces the heroes that have come, one with each tap. For a hero that was already here, souls have come instead:
/// it turns into them and back.
/// </summary>
public sealed class CallCatShowPanel : BasePannel<CallCatShowPanel.OpenData>
{
    /// <summary>What the screen that presents heroes is opened with.</summary>
    public sealed record OpenData(List<itemInfo> Items, bool IsShowRewardPanel, List<itemInfo>? Gifts = null);

    /// <summary>Seconds. Taps count only after a moment: earlier ones were meant for what was here before.</summary>
    const double Jumping = 0.22, TakesTaps = 0.3, Turning = 0.35, Staying = 1.5;
    const float Height = 900;

    readonly List<itemInfo> guests = [], sevenItemInfos = [];
    int next;
    bool rewards;
    double since;

    static double Now => Stage.Current.Clock.RealTime;

    ScreenSkeleton Figure => Find<ScreenSkeleton>("Root/heroRoot/floor/figure");

    protected override void OnCreated()
    {
        Press("Root/btnClose", () =>
        {
            if (Now - since >= TakesTaps) ShowNextCat();
        });
        Hear(EventName.AddCallCatShowNum, guests.AddRange);
    }

    /// <summary>Adds heroes to those that still wait for their turn.</summary>
    public override void OnInitData(object? datas)
    {
        if (!isEnable)
        {
            guests.Clear();
            sevenItemInfos.Clear();
            (next, rewards) = (0, false);
        }
        guests.AddRange(Data.Items);
        sevenItemInfos.AddRange(Data.Gifts ?? []);
        rewards |= Data.IsShowRewardPanel;
    }

    public override void OnEnable()
    {
        if (next == 0) ShowNextCat();
    }

    public override void OnDisable() => StopRoutines();

    void ShowNextCat()
    {
        while (next < guests.Count)
        {
            var guest = guests[next++];
            if (HeroOf(guest) is not { } hero) continue;
            Introduce(hero, guest);
            return;
        }
        OnClose();
        if (!rewards) return;
        if (sevenItemInfos.Count > 0) GameHelp.OpenRewardPanel([.. sevenItemInfos]);
        else if (guests.Exists(guest => cat.Get(guest.id) == null)) GameHelp.OpenRewardPanel(GameHelp.MergeRewards(guests));
    }

    /// <summary>The hero itself, or the one that souls belong to.</summary>
    static cat? HeroOf(itemInfo guest) => cat.Get(guest.id) ?? cat.Get(item.Get(guest.id)?.convert_id ?? 0);

    void Introduce(cat hero, itemInfo guest)
    {
        since = Now;
        bool isNew = guest.id == hero.id;
        var look = quality_res.Get(hero.quality)!;
        Find<NightSky>("night").Paint(Color.Parse(look.color_parameter));
        SetSprite("Root/imgBanner", look.draw_show_hero_bg);
        ShowPicture("Root/imgBanner/badge", hero.quality_res);
        SetSprite("Root/txtName", look.info_name_bg);
        SetSprite("Root/imgAllProfession/icon", cat_career.Get(hero.type)?.res ?? "");
        SetSprite("Root/imgCareer/icon", cat_camp.Get(hero.camp)?.res ?? "");
        SetText("Root/txtName/text", GameHelp.GetItemName(hero.id));
        Say("Root/imgExplain/txtExplain", item.Get(hero.id)!.des_langId);
        SetActive("Root/imgNew", isNew);
        SetActive("Root/txtisHaveExplain", !isNew);
        SetText("Root/txtisHaveExplain/txtisHaveNumExplain", $"×{guest.num}");
        SetActive("confetti", isNew);
        SetActive("Root/dust", false);
        HeroFigures.Show(Figure, hero.id);
        StopRoutines();
        foreach (var (picture, scale) in ((string, float)[])[("Root/heroRoot", 1), ("Root/toolCatIcon", 0)])
        {
            FindGo(picture).KillTweens();
            FindGo(picture).LocalScale = new Vector3(scale);
        }
        Run(Enter(isNew));
    }

    /// <summary>Makes the hero jump into the picture, stamps its name on it, and shows its attack.</summary>
    IEnumerator Enter(bool isNew)
    {
        GameSound.PlaySound(isNew ? SoundIds.NewCat : SoundIds.FineCard);
        Flash();
        Pop("Root/imgBanner", 0.8f);
        foreach (var part in (string[])["Root/txtName", "Root/imgExplain", "Root/imgNew", "Root/txtisHaveExplain"])
        {
            FindGo(part).KillTweens();
            FindGo(part).LocalScale = Vector3.Zero;
        }
        Figure.Object.KillTweens();
        Figure.Object.LocalScale = new Vector3(2.1f, 2.7f, 1);
        Figure.Box.Anchored = new Vector2(0, Height);
        Figure.Object.AnchorToY(0, Jumping).Ease(Ease.InQuad).RealTime();
        yield return Wait.RealSeconds(Jumping);

        GameSound.PlaySound(SoundIds.PutDown);
        SetActive("Root/dust", true);
        Figure.Object.LocalScale = new Vector3(2.8f, 1.9f, 1);
        Figure.Object.ScaleTo(2.4f, 0.3).Ease(Ease.OutElastic).RealTime();
        Pop("Root/txtName", 0.4f);
        yield return Wait.RealSeconds(0.2);

        Pop(isNew ? "Root/imgNew" : "Root/txtisHaveExplain", 2);
        Figure.Skeleton.PlayOneShot("attack");
        GameSound.PlaySound(SoundIds.Mew);
        yield return Wait.RealSeconds(0.2);

        Pop("Root/imgExplain", 0.8f);
        if (!isNew) yield return Run(TurnIntoSoul());
    }

    IEnumerator TurnIntoSoul()
    {
        var (seen, next) = (FindGo("Root/heroRoot"), FindGo("Root/toolCatIcon"));
        while (true)
        {
            yield return Wait.RealSeconds(Staying);
            seen.ScaleTo(0, Turning).Ease(Ease.InBack).RealTime();
            next.ScaleTo(1, Turning).Ease(Ease.OutBack).After(Turning).RealTime();
            yield return Wait.RealSeconds(2 * Turning);
            (seen, next) = (next, seen);
        }
    }

    void Flash()
    {
        var light = FindImage("flash");
        light.KillTweens();
        light.Color = Color.White;
        light.FadeTo(0, 0.35).RealTime();
    }

    void Pop(string part, float from)
    {
        var node = FindGo(part);
        node.KillTweens();
        node.LocalScale = new Vector3(from);
        node.ScaleTo(1, 0.25).Ease(from < 1 ? Ease.OutBack : Ease.InQuad).RealTime();
    }
}
