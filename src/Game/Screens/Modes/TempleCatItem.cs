using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cat god: its level, its three blessings, and buttons to give it points.</summary>
public sealed class TempleCatItem : ScreenPart
{
    const int One = 1, Five = 5, Highest = 3436;

    static readonly Color Faded = Color.Parse("#ffffff80");

    int god, level;

    List<temple_catgod_lvup> Levels => State.templeCatLvUpGroup[god];
    bool IsTop => level >= Blessings.TopLevel(Levels);

    protected override void OnCreated()
    {
        foreach (var (button, levels) in new[] { ("redBtn", One), ("blueBtn", Five) })
            Press(button, () => Raise(levels));
    }

    public void UpdateUI(temple_catgod row, int reached)
    {
        if (row.id == god && reached > level) FindGo("stand").Celebrate();
        (god, level) = (row.id, reached);
        var (given, preview) = (Levels[level].blessing, Levels[0].preview);
        Say("nameText", row.catGod_langId);
        SetText("level/text", LangageContent.Level(level));
        Find<ScreenSkeleton>("stand/figure").Data = ResManager.Instance.LoadSkeletonDataAsset(row.catGod_res);
        SetSprite("card", given.Length switch { 0 => "hero-card-1", 1 => row.cat_frame1, 2 => row.cat_frame2, _ => row.cat_frame3 });
        for (int i = 0; i < preview.Length; i++)
        {
            bool isGranted = i < given.Length;
            var kind = temple_blessing_type.Get(preview[i][0])!;
            Say($"blessing{i + 1}", kind.type_des_langId, Blessings.Text(kind, (isGranted ? given : preview)[i][1]));
            FindTextMeshPro($"blessing{i + 1}").Color = isGranted ? Inks.Brown : Inks.Pale;
        }
        // Faded buttons can still be pressed, to say why they no longer raise the god.
        foreach (string button in (string[])["redBtn", "blueBtn"]) FindImage(button).Color = IsTop ? Faded : Color.White;
        LockButtons(false);
    }

    /// <summary>Locks the buttons until the server has answered.</summary>
    void LockButtons(bool waits) => FindButton("redBtn").Interactable = FindButton("blueBtn").Interactable = !waits;

    void Raise(int levels)
    {
        bool rises = !IsTop && Player.blessAllCount >= levels;
        if (rises)
        {
            LockButtons(true);
            Net.SendTempleLvUp(god, Blessings.Rise(Levels, level, levels, Player.blessAllCount));
        }
        else if (IsTop) GameHelp.ShowTip(Highest);
        else GameHelp.ShowPropLanguageTip(Goods.BlessingPoints);
        // The lesson asks for a press on the button that gives one point. The press counts even without points. Giving five counts as well.
        if (rises || levels == One) EventName.completeGuide.Raise(LessonAct.RaiseGod);
    }
}
