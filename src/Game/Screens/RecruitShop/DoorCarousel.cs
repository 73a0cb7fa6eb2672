using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Doors side by side, one of them in the middle; after the last one comes the first again. A swipe goes on by one, a tap on a
/// neighbour or on a mark below chooses that door.
/// </summary>
public sealed class DoorCarousel : ScreenPart, IDragStarted, IDragEnded
{
    const double Gliding = 0.5;

    /// <summary>A swipe is longer than this in pixels, and at least this share of it goes sideways.</summary>
    const float Shortest = 30, Sideways = 0.9f;
    static readonly Color Mark = Color.Parse("#8f7fd0"), ChosenMark = Color.Parse("#ffb03b");

    /// <summary>The kind of doors here: <see cref="recruit_type.type_group"/>.</summary>
    public int kind = Draws.Heroes;

    int chosen;
    double glidesUntil;

    public List<CallHeroBoxItem> Cards { get; private set; } = [];

    /// <summary>Called when another door is in the middle.</summary>
    public Action? Changed { get; set; }

    public recruit_type Door => Cards[chosen].Door;

    /// <summary>Shows all doors again, the first in the middle.</summary>
    public void Fill()
    {
        Cards = FindGo("cards").ShowCells<CallHeroBoxItem, recruit_type>(recruit_type.All.Where(door => door.type_group == kind),
            (card, door) => card.UpdateUI(door));
        var marks = FindGo("allToggle").ShowCells<Button, CallHeroBoxItem>(Cards, (_, _) => { });
        for (int i = 0; i < Cards.Count; i++)
        {
            int index = i;
            Cards[i].Tapped = () => OnTapped(index);
            marks[i].Clicked.Clear();
            marks[i].Clicked.Add(() =>
            {
                EventName.CallHeroSelectToggle.Raise(Cards[index].Door.id);
                Choose(index);
            });
        }
        SetActive("allToggle", Cards.Count > 1);
        (chosen, glidesUntil) = (0, 0);
        for (int i = 0; i < Cards.Count; i++) Cards[i].Stand(Offset(i));
        ShowMarks();
    }

    public void Choose(recruit_type door) => Choose(Cards.FindIndex(card => card.Door == door));

    void IDragStarted.OnDragStarted(PointerPress press) { }

    void IDragEnded.OnDragEnded(PointerPress press)
    {
        var way = press.Position - press.PressPosition;
        if (way.Length() <= Shortest || MathF.Abs(way.X) < Sideways * way.Length()) return;
        // A swipe to the left brings the next one.
        int step = -MathF.Sign(way.X);
        EventName.CallHeroSlide.Raise(step);
        Choose((chosen + step + Cards.Count) % Cards.Count);
    }

    /// <summary>Shakes the door in the middle, or chooses another one.</summary>
    void OnTapped(int index)
    {
        (index == chosen ? EventName.CallHeroClick : EventName.CallHeroSelect).Raise(Cards[index].Door.id);
        if (index == chosen) Cards[index].Knock();
        else Choose(index);
    }

    void Choose(int index)
    {
        double now = Object.Stage.Clock.RealTime;
        if (index == chosen || index < 0 || now < glidesUntil) return;
        int way = -Offset(index);
        (chosen, glidesUntil) = (index, now + Gliding);
        for (int i = 0; i < Cards.Count; i++) Cards[i].Glide(Offset(i), way, Gliding);
        ShowMarks();
        Changed?.Invoke();
    }

    void ShowMarks()
    {
        for (int i = 0; i < Cards.Count; i++) FindGo("allToggle").Children[i].Get<Image>()!.Color = i == chosen ? ChosenMark : Mark;
        // The chosen one lies above its neighbours.
        Cards[chosen].Object.SetLast();
    }

    /// <summary>How many places right of the middle a door stands, the shorter way round.</summary>
    int Offset(int index)
    {
        int offset = index - chosen, half = Cards.Count / 2;
        return offset < -half ? offset + Cards.Count
            : offset > half ? offset - Cards.Count
            : offset;
    }
}
