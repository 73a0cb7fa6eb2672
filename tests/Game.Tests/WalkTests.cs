using System.Numerics;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Units that walk at each other.</summary>
public sealed class WalkTests
{
    static IEnumerable<Entity> Everybody => GameCatManager.instance.GetAllEntities().Concat(GameEnemyManager.instance.GetEnemyList());

    static bool FaceToFace(Entity a, Entity b) => Math.Max(Math.Abs(a.Cell.Row - b.Cell.Row), Math.Abs(a.Cell.Column - b.Cell.Column)) == 1;

    /// <summary>Lets time pass in which no unit falls or uses a big skill.</summary>
    static void Walk(BoardFixture board, double seconds)
    {
        for (int steps = (int)Math.Round(seconds * Fight.Rate); steps > 0; steps--)
        {
            foreach (var unit in Everybody)
            {
                unit.entityInfo.baseAtrribute.SetAttribute(AttributesType.curHp, 1000000);
                unit.entityInfo.SetMp(0);
            }
            board.Step();
        }
    }

    sealed class Step(string name, List<string> done, Func<bool> isPossible) : PrimitiveTask
    {
        public override bool MetCondition_OnPlan() => isPossible();
        public override bool MetCondition_OnRun() => true;
        public override EStatus Operator()
        {
            done.Add(name);
            return EStatus.Success;
        }
    }

    /// <summary>A way of doing something counts only when all of it is possible, choices within it too.</summary>
    [Fact]
    public void A_plan_uses_a_compound_task_only_if_all_of_it_is_possible()
    {
        var (done, isOpen) = (new List<string>(), false);
        Step Do(string name, Func<bool>? isPossible = null) => new(name, done, isPossible ?? (() => true));
        var plan = new HTNPlanBuilder();
        plan
            .Method(() => true,
                Do("go"), new CompoundTask().Method(() => isOpen, Do("enter")).Method(() => true, Do("climb", () => false)), Do("eat"))
            .Method(() => true, Do("wait"));
        for (int i = 0; i < 7; i++)
        {
            isOpen = i > 1;
            plan.RunPlan();
        }
        Assert.Equal(["wait", "go", "enter", "eat"], done.Take(4));
    }

    /// <summary>The value stays with its owner; a copy keeps the old one.</summary>
    [Fact]
    public void World_state_can_be_read_and_changed_by_name()
    {
        int doors = 1;
        HTNWorld.AddState("doors", () => doors, value => doors = (int)value);
        var before = HTNWorld.CopyWorldState();
        HTNWorld.UpdateState("doors", 2);
        Assert.Equal((2, 2, 1), (doors, HTNWorld.GetWorldState<int>("doors"), (int)before["doors"]));
        HTNWorld.RemoveState("doors");
        Assert.DoesNotContain("doors", HTNWorld.CopyWorldState().Keys);
    }

    [Fact]
    public void Units_never_plan_to_die_but_leave_the_board_when_they_do()
    {
        using var board = new BoardFixture();
        var monster = board.Fight.Monster(Scout, 2, 3);
        board.Fight.Cat(Ginger, 11, 3);
        board.Fight.Start();
        var death = new EnityDie(monster);
        var plan = new List<PrimitiveTask>();
        var hurt = new EnityHurt();
        Assert.True(new CompoundTask().Method(() => true, death).Method(() => true, hurt).Plan(plan));
        Assert.Equal([hurt], plan);
        death.Operator();
        board.Game.Run(2);
        Assert.DoesNotContain(monster, Everybody);
    }

    [Fact]
    public void Two_units_walk_around_a_fence_until_they_stand_face_to_face()
    {
        using var board = new BoardFixture();
        var (cat, monster) = (board.Fight.Cat(Ginger, 11, 3), board.Fight.Monster(Scout, 2, 3));
        foreach (int column in (int[])[1, 2, 3, 4, 5]) board.Fight.Obstacle(1, 7, column);
        board.Fight.Start();
        Walk(board, 10);
        Assert.True(FaceToFace(cat, monster));
        Assert.Empty(board.Game.Complaints);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Units_in_a_crowd_never_share_a_tile_slide_or_walk_forever(int seed)
    {
        using var board = new BoardFixture(seed);
        var chance = new Random(seed);
        var cells = Enumerable.Range(0, 91).OrderBy(_ => chance.Next()).Select(at => (Row: at / 7, Column: at % 7)).ToArray();
        foreach (var (row, column) in cells[..28]) board.Fight.Cat(cat.All[chance.Next(10)].id, row, column);
        foreach (var (row, column) in cells[28..56]) board.Fight.Monster(monster.All[chance.Next(10)].id, row, column);
        foreach (var (row, column) in cells[56..60]) board.Fight.Obstacle(1, row, column);
        board.Game.Run(1);
        board.Fight.Start();
        var before = Everybody.ToDictionary(unit => unit, unit => unit.At);
        for (int i = 0; i < 20 * Fight.Rate; i++)
        {
            Walk(board, Fight.Step);
            Assert.Equal(56, Everybody.Select(unit => unit.entityInfo.landId).Distinct().Count());
            foreach (var unit in Everybody)
            {
                float moved = Vector3.Distance(before[unit], unit.At);
                Assert.True(moved == 0 || unit.entityInfo.modelState == ModelState.Walk && moved < 0.1f,
                    $"{unit} moves {moved} while it does {unit.entityInfo.modelState}");
                Assert.True(moved == 0 || i < 15 * Fight.Rate, $"{unit} still walks");
                before[unit] = unit.At;
            }
        }
    }

    [Fact]
    public void Units_surround_a_foe_on_all_eight_tiles()
    {
        using var board = new BoardFixture();
        var boss = board.Fight.Monster(Scout, 3, 3);
        for (int i = 0; i < 12; i++) board.Fight.Cat(Ginger, 9 + i / 7, i % 7);
        board.Fight.Start();
        Walk(board, 20);
        Assert.Equal(8, Everybody.Count(unit => FaceToFace(unit, boss)));
    }

    [Fact]
    public void A_fight_takes_the_same_course_whether_it_is_drawn_or_not()
    {
        static string Course(bool seen)
        {
            using var board = new BoardFixture(7, seen);
            TrialFight.Crowd(board.Fight);
            board.Fight.Start();
            var course = new System.Text.StringBuilder();
            for (int i = 0; i < 10 * Fight.Rate; i++)
            {
                board.Step();
                foreach (var unit in Everybody) course.Append(unit.At).Append(unit.entityInfo.baseAtrribute.hp);
            }
            return course.ToString();
        }
        Assert.Equal(Course(seen: true), Course(seen: false));
    }
}
