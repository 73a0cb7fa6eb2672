using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One line of the walk's diary: who was met, or what came of it.</summary>
public sealed class LevelExpeditionRecordTemplate : ScreenPart
{
    const int Diary = 7191, SetOut = 7105, Stop = 7122, Places = 5, Whole = 720, Cell = 94, BesideSoup = 355,
        Soup = 494, ShareOfAttribute = 4;

    /// <param name="isLast">Whether nothing has happened since.</param>
    public void InitRecordShow(event_handle_log_obj line, bool isLast)
    {
        bool isAnswer = line.event_args.Count > 0;
        var row = expedition_event_content.Get(line.event_id);
        var soup = isAnswer && line.buff_list.Count > 0 ? buff.Get(line.buff_list[0]) : null;
        SetActive("dayObj", !isAnswer);
        SetActive("step", isAnswer);
        SetActive("current", isLast && !isAnswer && row != null);
        if (row == null) Say("dayObj/textDay", Diary);
        else Say("dayObj/textDay", Stop, line.round_id);
        SetText("textContent", row == null ? Text(SetOut) : isAnswer ? After(row, line, soup) : Before(row));
        int found = FindGo("items").ShowItems(line.reward_item_list.Take(Places)).Count;
        SetActive("witchEvent", soup != null);
        if (soup != null) ShowSoup(soup);
        FindRectTransform("witchEvent").Width = Soup - found * Cell;
        FindRectTransform("textContent").Width = (soup != null ? BesideSoup : Whole) - found * Cell;
    }

    /// <summary>The text of a meeting: what is asked for, if anything, and what can be won.</summary>
    static string Before(expedition_event_content row)
    {
        var text = Text(expedition_event_type.Get(row.type)!.des_before_id);
        if (row.consumption_item_1 is not [[var id, var count, ..], ..]) return text;
        int[] prize = drop_content.Get(drop_group.Get(row.drop_group.At(0))?.drop_id.At(0) ?? 0)?.content[0] ?? [];
        return text.FormatWith(count, GameHelp.GetItemName(id), prize.At(1), GameHelp.GetItemName(prize.At(0)));
    }

    /// <summary>
    /// The text after the answer: the first for a yes that was worth it, the second for a yes that wasn't. A no has the second, too,
    /// but a no to the gambler or witch has the third.
    /// </summary>
    static string After(expedition_event_content row, event_handle_log_obj line, buff? soup)
    {
        var texts = expedition_event_type.Get(row.type)!;
        if (line.event_args[0] == Expeditions.No)
            return Text(row.type is Expeditions.Gambler or Expeditions.Witch ? texts.des_after_3_id : texts.des_after_2_id);
        // The gambler's game also has a result: 1 for a win.
        bool wasWorthIt = soup != null
            ? soup.buff_value[0][1] > 0 : row.type != Expeditions.Witch && line.event_handled_args is not [> 1, ..];
        return Text(wasWorthIt ? texts.des_after_1_id : texts.des_after_2_id);
    }

    void ShowSoup(buff soup)
    {
        SetSprite("witchEvent/imgSkill2", ConstConfig.iconRoot + soup.buff_icon);
        var (attribute, value) = (attribute_type.Get(soup.buff_value[0][0])!, soup.buff_value[0][1]);
        bool isShare = attribute.format == 2 || soup.buff_type == ShareOfAttribute;
        var amount = isShare ? $"{value / 100:F1}%" : $"{value}";
        SetText("witchEvent/txtSkillValue2", $"{Text(attribute.lang_id)} {(value > 0 ? $"+{amount}".InGreen() : amount.InRed())}");
    }
}
