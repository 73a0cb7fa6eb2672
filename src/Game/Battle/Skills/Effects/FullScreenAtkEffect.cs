using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A sweep: rows of things come from behind the attacker, cross the board and hit each foe that they pass.</summary>
public sealed class FullScreenAtkEffect(SkillData data, AttackLook look) : AttackEffect(data, look)
{
    /// <summary>How far outside the board the rows begin.</summary>
    const float Outside = 3;

    /// <summary>How far above its line it also hits foes: less than half a tile, or the next row would hit them again.</summary>
    const float Reach = 0.4f;

    /// <summary>One thing on its way across the board, for Length seconds.</summary>
    readonly record struct Piece(PlayedArt? Shown, Vector3 From, Vector3 To, float Length, AttackDamageInfo? InWay);

    List<Piece>? pieces;
    double start;

    protected override void Begin()
    {
        (start, pieces) = (Fight.Current.Time, []);
        if (!Owner.IsDie && Look.Pattern is { duration: > 0, columnCount: >= 1, targetDistance: >= 1 } pattern)
            for (int i = 0; i < pattern.rowCount / 2; i++)
            {
                // From the owner's row up and down, or anywhere.
                int above = i + 1, below = -i;
                if (pattern.random == 1) below = -(above = Fight.Current.Chance.Range(0, pattern.rowCount / 2 + 2));
                Row(pieces, pattern, above);
                Row(pieces, pattern, below);
            }
    }

    void Row(List<Piece> row, FullScreenAtk pattern, int offset)
    {
        var board = AreaManager.instance;
        int ahead = LooksLeft ? -1 : 1;
        // On the expedition's path, the board's rows are farther apart.
        float height = board.RowHeight, half = height * AreaManager.Pitch / 2;
        var first = new Vector3((LooksLeft ? board.upperrightVec : board.upperLeftVec).X - ahead * Outside,
            Owner.At.Y + offset * pattern.rowDistance * height, 0);
        if (pattern.angle == 0 && (first.Y > board.upperLeftVec.Y + half || first.Y < board.lowerLeft.Y - half)) return;
        var (sin, cos) = MathF.SinCos(pattern.angle * MathF.PI / 180);
        var end = first + new Vector3(cos, sin, 0) * (ahead * pattern.targetDistance);
        for (int i = 0; i < pattern.columnCount; i++)
        {
            var from = first - new Vector3(ahead * i * pattern.columnDistance, 0, 0);
            float length = Vector3.Distance(from, end) * 100 / pattern.speed;
            var inWay = SkillHelp.FindDirDistanceEntity(Data, from, end, length, Reach * height);
            foreach (var foe in inWay?.attackTargets ?? []) Report(SkillUseState.begin, foe);
            row.Add(new Piece(Fight.Current.Picture.Show(Look.Art, Beside(from), OrderOf(Look.Order), Size(isTurned: false), pattern.angle),
                from, end, length, inWay));
        }
    }

    protected override void Step()
    {
        if (pieces == null) return;
        float passed = (float)(Fight.Current.Time - start);
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            piece.InWay?.runTime();
            if (piece.Shown != null)
                piece.Shown.Object.Position = Beside(Vector3.Lerp(piece.From, piece.To, Math.Min(1, passed / piece.Length)));
            if (passed < piece.Length) continue;
            piece.Shown?.End();
            pieces.RemoveAt(i--);
        }
        if (pieces.Count == 0) OnClearAll();
    }

    public override void OnClearAll()
    {
        foreach (var piece in pieces ?? []) piece.Shown?.End();
        pieces?.Clear();
        base.OnClearAll();
    }
}
