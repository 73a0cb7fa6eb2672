using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How pieces change places, starting where they were last seen.</summary>
public sealed partial class HeroLevelEquipPanel
{
    // Seconds
    const double Flying = 0.35, Hovering = 0.15, Landing = 0.15, Sliding = 0.25;

    /// <summary>How far a piece rises above its new place before it comes down, and how large it is there.</summary>
    static readonly Vector3 Above = new(0, 40, 0);
    const float Near = 1.25f, InRow = 140 / 170f;

    /// <summary>The next row's place, relative to a row.</summary>
    static readonly Vector2 RowBelow = new(0, -196);

    /// <summary>The piece that was last shown on the hero; 0 for none.</summary>
    long onHero;
    bool moving;

    bool IsBusy => moving || coming != null;

    SceneObject HeroPlace => FindGo("equipInfoItem/worn/place");

    IEnumerable<(EquipmentObj Piece, SceneObject Row)> RowsInView
    {
        get
        {
            for (int i = 0; i < pieces.Count; i++)
                if (list.CellOf(i + 1) is { } row) yield return (pieces[i], row);
        }
    }

    /// <summary>Where everything in view is: the places of rows in the list, and of pieces on the screen.</summary>
    (Dictionary<long, Vector2> Rows, Dictionary<long, Vector3> Pieces) Places()
    {
        var (rows, cells) = (new Dictionary<long, Vector2>(), new Dictionary<long, Vector3>());
        foreach (var (piece, row) in RowsInView) (rows[piece.uid], cells[piece.uid]) = (row.Box.Anchored, PlaceOf(row).Position);
        if (onHero != 0) cells[onHero] = HeroPlace.Position;
        return (rows, cells);
    }

    void MoveFrom((Dictionary<long, Vector2> Rows, Dictionary<long, Vector3> Pieces) before, long takenOff)
    {
        moving = true;
        scroll.Vertical = false;
        if (Worn is { } worn && before.Pieces.TryGetValue(worn.uid, out var low)) Rise(worn, low);
        bool lands = false;
        foreach (var (piece, row) in RowsInView)
        {
            if (piece.uid == takenOff)
            {
                lands = true;
                Fall(piece, before.Pieces[takenOff], PlaceOf(row).Position, PlaceOf(row));
                continue;
            }
            var place = row.Box.Anchored;
            row.Box.Anchored = before.Rows.TryGetValue(piece.uid, out var old) ? old : place + RowBelow;
            row.AnchorTo(place, Sliding);
        }
        // The row of the piece taken off is out of sight: a copy falls below the list.
        if (!lands && Player.equipmentInfo.equipment_obj_list.TryGetValue(takenOff, out var gone))
            Fall(gone, before.Pieces[takenOff], FindGo("below").Position, null);
        Object.Stage.Tweens.Delay(Flying + Hovering + Landing, Settle, this);
    }

    static SceneObject PlaceOf(SceneObject row) => row.Find("place")!;

    /// <summary>Makes a piece fly up to the hero and come down on its place.</summary>
    void Rise(EquipmentObj piece, Vector3 from)
    {
        var (flying, to) = (Fly("up", piece, from, HeroPlace), HeroPlace.Position);
        Object.Stage.Tweens.Sequence(flying)
            .Append(flying.MoveTo(to + Above, Flying)).Join(flying.ScaleTo(Near, Flying))
            .Wait(Hovering)
            .Append(flying.MoveTo(to, Landing)).Join(flying.ScaleTo(1, Landing))
            .OnDone(() => GameSound.PlaySound(SoundIds.GearPutOn));
    }

    void Fall(EquipmentObj piece, Vector3 from, Vector3 to, SceneObject? place)
    {
        var flying = Fly("down", piece, from, place);
        flying.MoveTo(to, Flying + Hovering);
        flying.ScaleTo(InRow, Flying + Hovering);
    }

    /// <summary>A copy of a piece that can fly; its place stays empty meanwhile.</summary>
    SceneObject Fly(string copy, EquipmentObj piece, Vector3 from, SceneObject? place)
    {
        var flying = Find<GearCell>("animationParent/" + copy);
        flying.Show(piece.id, piece.lv, wearer: 0);
        flying.Object.Active = true;
        flying.Object.Position = from;
        flying.Object.LocalScale = Vector3.One;
        if (place != null) place.Find("prop")!.Active = false;
        return flying.Object;
    }

    /// <summary>Puts everything where it belongs.</summary>
    void Settle()
    {
        if (!moving) return;
        moving = false;
        scroll.Vertical = true;
        this.KillTweens();
        foreach (var copy in FindGo("animationParent").Children)
        {
            copy.KillTweens();
            copy.Active = false;
        }
        foreach (var (_, row) in RowsInView) row.KillTweens();
        HeroPlace.Find("prop")!.Active = true;
        Refresh();
    }
}
