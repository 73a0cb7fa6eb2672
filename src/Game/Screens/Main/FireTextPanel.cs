using System.Numerics;

namespace Starstack.Game;

/// <summary>Shows that the line-up has become stronger or weaker: the power before, and the change counted up.</summary>
public sealed class FireTextPanel : BasePannel
{
    /// <summary>
    /// How far below the top of the screen its middle is, so that it covers neither faces nor buttons in use. BelowValues only
    /// covers headings of a hero's screen, or the power itself on the home screen. Foot is for screens with a tip in the middle.
    /// </summary>
    public const float BelowValues = 1323, AboveLineUp = 305, OnPurse = 86, Foot = 1733;

    /// <summary>Whether a change is being counted up.</summary>
    bool counts;
    FireFloteText totalNumFireFloteText = null!, ChangeNumFireFloteText = null!;

    protected override void OnCreated()
    {
        totalNumFireFloteText = Find<FireFloteText>("FireTextGo/Root/totalNum");
        ChangeNumFireFloteText = Find<FireFloteText>("FireTextGo/Root/ChangeNum");
    }

    public override void OnInitData(object? height) => FindRectTransform("FireTextGo").Anchored = new(0, -(float)(height ?? BelowValues));

    public override void OnEnable()
    {
        Town.CalCurrentNextNum();
        int num = (int)NumberExtensions.Round(Town.fireNextTotalNum - Town.firecurrentTotalNum);
        if (num != 0)
        {
            // If it is already shown, it stays and only counts again.
            if (!counts) ChangeNumFireFloteText.ResetToInitialState();
            counts = true;
            Net.SendGetHeroRefreshPower();
            totalNumFireFloteText.ShowTotalText();
            ChangeNumFireFloteText.ShowChangeText(num, OnClose);
        }
        // An upgrade that changes nothing doesn't cut short the count for the one before.
        else if (!counts) OnClose();
        Town.CalCurrentFireNum();
        EventName.UpDateFireText.Raise();
    }

    public override void OnDisable() => counts = false;
}
