using System.Numerics;

namespace Starstack.Game;

/// <summary>Tells that the line-up has become stronger or weaker: the power of before, and the change counted up.</summary>
public sealed class FireTextPanel : BasePannel
{
    /// <summary>How far it stands below its usual place, where a tip has the middle of the screen.</summary>
    static readonly Vector2 Lower = new(0, -1290);

    /// <summary>A change is being counted up.</summary>
    bool tells;
    Vector2 place;
    FireFloteText totalNumFireFloteText = null!, ChangeNumFireFloteText = null!;

    protected override void OnCreated()
    {
        place = FindRectTransform("FireTextGo").Anchored;
        totalNumFireFloteText = Find<FireFloteText>("FireTextGo/Root/totalNum");
        ChangeNumFireFloteText = Find<FireFloteText>("FireTextGo/Root/ChangeNum");
    }

    public override void OnInitData(object? low) => FindRectTransform("FireTextGo").Anchored = low is true ? place + Lower : place;

    public override void OnEnable()
    {
        Town.CalCurrentNextNum();
        int num = (int)NumberExtensions.Round(Town.fireNextTotalNum - Town.firecurrentTotalNum);
        if (num != 0)
        {
            tells = true;
            Net.SendGetHeroRefreshPower();
            totalNumFireFloteText.ShowTotalText();
            ChangeNumFireFloteText.ShowChangeText(num, OnClose);
        }
        // A small step that changes nothing doesn't cut short what the one before has brought.
        else if (!tells) OnClose();
        Town.CalCurrentFireNum();
        EventName.UpDateFireText.Raise();
    }

    public override void OnDisable() => tells = false;
}
