using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows one item of the bag, with what can be done with it and how many at once.</summary>
public sealed class BagItemWindow : ScreenPart
{
    const int Use = 1531, Join = 3205, Ok = 1501, Jumps = 3;
    const float ChoiceHeight = 230, ButtonHeight = 148;

    CountChoice choice = null!;
    Box window = null!;
    BagData held = null!;
    float fullHeight;
    bool choosing;

    protected override void OnCreated()
    {
        window = FindRectTransform("bg");
        fullHeight = window.Height;
        choice = Find<CountChoice>("bg/choice");
        Press(["tipsblack", "bg/closeBtn"], Leave);
        Press("bg/useBtn", Act);
    }

    /// <summary>The button's text, or 0 if there is nothing to do, and the highest number to choose.</summary>
    (int Word, int Most) ActionFor(item row, int count)
    {
        if (choosing) return (Ok, count);
        if (row.effect_parameter.Length > 0) return (Use, row.batch_use == 1 ? count : 1);
        return CanJoin(row) ? (Join, BagManger.Joinable(row, count)) : (0, 1);
    }

    static bool CanJoin(item row) => row is { synthetize_type: > 0, synthetize_num: > 0 };

    /// <param name="takesApart">Whether the player chooses how many to take apart.</param>
    public void Show(BagData cell, bool takesApart)
    {
        (held, choosing) = (cell, takesApart);
        var row = cell.item;
        Object.Active = true;
        Find<SetColorQuality>("bg/propsNameText").Show(GameHelp.GetItemName(row.id), row.quality);
        Find<ItemNotes>("bg/about").Show(row.id, places: true);

        var (word, most) = ActionFor(row, cell.count);
        bool counts = choosing || row.batch_use == 1 || word == Join;
        choice.Offer(most);
        choice.Object.Active = counts;
        SetActive("bg/useBtn", word != 0);
        if (word != 0) Say("bg/useBtn/text", word);
        window.Height = fullHeight - (counts ? 0 : ChoiceHeight) - (word != 0 ? 0 : ButtonHeight);
    }

    /// <summary>Closes without taking anything apart.</summary>
    void Leave()
    {
        if (choosing) held.delectCount = 0;
        Close();
    }

    void Close()
    {
        Object.Active = false;
        EventName.UpdateBagUI.Raise();
    }

    void Act()
    {
        var row = held.item;
        if (choosing) held.delectCount = choice.Count;
        else if (row.use_effect == Jumps) GameHelp.GoThere(ui_jump.Get(row.effect_parameter.At(0, 0))!);
        else if (choice.Count == 0)
        {
            GameHelp.ShowPropLanguageTip(row.id);
            return;
        }
        else if (row.effect_parameter.Length > 0) Net.SendUseItem(row.id, choice.Count);
        else Net.SendSynthetizeItem(row.id, choice.Count);
        Close();
    }
}
