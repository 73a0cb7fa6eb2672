using System.Text;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>Units that walk at each other, unseen.</summary>
public sealed class WalkTests
{
    const int Ginger = 1101, Scout = 20011;

    /// <summary>One cat and one monster, a fence between them. Tells every step of both.</summary>
    static string Meet(int seed, out Entity cat, out Entity monster)
    {
        using var board = new BoardFixture(seed);
        var course = new StringBuilder();
        cat = board.Fight.Cat(Ginger, 11, 3);
        monster = board.Fight.Monster(Scout, 2, 3);
        foreach (int column in (int[])[1, 2, 3, 4, 5]) board.Fight.Obstacle(1, 7, column);
        board.Fight.Start();
        for (int i = 0; i < 20 * Fight.Rate; i++)
        {
            board.Step();
            course.Append($"{cat.Cell} {cat.At} {monster.Cell} {monster.At}\n");
        }
        Assert.Empty(board.Game.Complaints);
        return course.ToString();
    }

    [Fact]
    public void Two_units_walk_around_a_fence_until_they_stand_face_to_face()
    {
        var course = Meet(1, out var cat, out var monster);
        Assert.Equal(1, Math.Abs(cat.Cell.Row - monster.Cell.Row) + Math.Abs(cat.Cell.Column - monster.Cell.Column));
        Assert.Equal(course, Meet(1, out _, out _));
    }
}
