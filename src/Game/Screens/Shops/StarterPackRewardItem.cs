using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What one day of the starter pack brings.</summary>
public sealed class StarterPackRewardItem : ScreenPart
{
    const int DayNumber = 6001, Taken = 3703, Ready = 3704, NotYet = 6295;
    const float Faded = 0.55f;

    /// <summary>Called when the player presses a day that is ready.</summary>
    public Action? Wanted;

    protected override void OnCreated() => Press("ready", () => Wanted?.Invoke());

    public void Show(new_gift day, NewbieGiftGetInfo pack)
    {
        bool taken = pack.collected_id_list.Contains(day.id), ready = !taken && pack.is_buyed && day.id <= pack.logined_days;
        Object.Get<Group>()!.Alpha = taken ? Faded : 1;
        SetActive("ready", ready);
        SetActive("paper", !ready);
        Say("txtDay", DayNumber, day.id);
        var reward = day.reward.Items().ToList();
        foreach (var cell in FindGo("first").ShowItems(reward.Take(1)).Concat(FindGo("others").ShowItems(reward.Skip(1))))
            cell.Received = taken;
        // Of the days to come, only the next one is labelled.
        SetActive("txtState", taken || ready || day.id == pack.logined_days + 1);
        Say("txtState", taken ? Taken : ready ? Ready : NotYet);
        FindTextMeshPro("txtState").Color = ready ? Inks.Green : Inks.Pale;
    }
}
