namespace Starstack.Game;

/// <summary>What players could do with their cats.</summary>
public enum TipType { non = 0, sameHeroBool = 1, sortHeroBool = 2, sameHeroAndsortHero = 3 }

/// <summary>Hints on a level's board, each given once in a try, and whether to ask before a cat goes home.</summary>
public sealed partial class SetUpManger
{
    /// <summary>This many cats on the shelf are worth sorting.</summary>
    const int Many = 6;

    const int HoldIt = 1561;
    const string NeverAsks = "neverAsksAtTheDoor";
    const float Quick = 0.25f;

    /// <summary>Whether to ask before a cat with all stars goes home. Turned off for good, or by <see cref="isQuietToday"/>.</summary>
    public bool isOpendeleteCat
    {
        get => PlayerPrefsUtils.GetIntPlayerPrefs(NeverAsks) == 0 && !isQuietToday;
        set
        {
            PlayerPrefsUtils.SetIntPlayerPrefs(NeverAsks, value ? 0 : 1);
            isQuietToday = false;
        }
    }

    /// <summary>Whether the player doesn't want that question again today.</summary>
    public bool isQuietToday
    {
        get => PlayerPrefsUtils.GetStringPlayerPrefs(ConstConfig.IsShowDeledeCat) == GameHelp.Today;
        set => PlayerPrefsUtils.SetStringPlayerPrefs(ConstConfig.IsShowDeledeCat, value ? GameHelp.Today : "", false);
    }

    public ref bool sortHeroBool => ref Fight.Current.Notes.sortHeroBool;
    public ref bool sameHeroBool => ref Fight.Current.Notes.sameHeroBool;
    public ref bool iSFirstRandScale => ref Fight.Current.Notes.iSFirstRandScale;

    int iSFirstRandScaleTimer = -1;

    /// <summary>What is worth a hint now. It isn't hinted at again.</summary>
    public TipType ShowFireTip()
    {
        var cats = GameCatManager.instance;
        bool many = cats.GetAllEntities().Count(cat => cat.entityInfo.IsOnShelf) >= Many, alike = cats.IsCombineInCombineArea();
        var tip = sameHeroBool && sortHeroBool && many && alike ? TipType.sameHeroAndsortHero
            : sortHeroBool && many ? TipType.sortHeroBool
            : sameHeroBool && alike && !many ? TipType.sameHeroBool
            : TipType.non;
        if ((tip & TipType.sameHeroBool) != 0) sameHeroBool = false;
        if ((tip & TipType.sortHeroBool) != 0) sortHeroBool = false;
        return tip;
    }

    /// <summary>
    /// Called when an offer is put aside and when it comes back: players who only tap "Look" are told once to hold it down.
    /// </summary>
    public void ShowScaleText()
    {
        if (iSFirstRandScale && GameTimerManager.instance.IsExists(iSFirstRandScaleTimer))
        {
            iSFirstRandScale = false;
            GameHelp.ShowTip(HoldIt);
        }
        iSFirstRandScaleTimer = GameTimerManager.instance.DoTimer(Quick, Forget);
    }

    static void Forget(float _) { }
}
