using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// Puts figures (heroes and monsters) against dummies, and prints what each attack and skill did next to what its text says, to
/// show whether the text is right at every star step.
/// </summary>
sealed class FigureTable : IDisposable
{
    const int Dummy = 20011, Friend = 1101;

    /// <summary>The dummies of both sides whose blows are magic.</summary>
    const int MagicDummy = 20081, MagicFriend = 1401;
    const float Endless = 1_000_000;

    /// <summary>The first star of each step.</summary>
    static readonly int[] Stars = [1, 3, 5, 7];

    /// <summary>Where the dummies stand, seen from the figure: in front of it, further away in several directions, and far off.</summary>
    static readonly (int Row, int Column)[] Foes = [(-1, 0), (-1, -1), (-3, 0), (-2, 2), (-6, 2)], Friends = [(0, 1), (1, 2), (3, -3)];

    readonly Stage stage = new(new StageSettings { Seed = 1 });
    readonly TextWriter output;

    FigureTable(TextWriter output)
    {
        this.output = output;
        stage.Log.Written += (text, _, level) =>
        {
            if (level != LogLevel.Log) output.WriteLine($"!! {text}");
        };
        GameScene.Build();
        stage.Timers += GameTimerManager.instance.OnUpdate;
        UIManager.instance.OnInit();
        GameGlobalVar.instance.langType = langageType.en;
        Picture.Off = true;
    }

    public void Dispose() => stage.Dispose();

    /// <summary>Prints one figure, or all of them when none is named.</summary>
    /// <param name="byTemplate">Tries out the figure's attack file: skills do what it says, not what their table rows say.</param>
    public static void Print(TextWriter output, string? id, bool byTemplate)
    {
        using var table = new FigureTable(output);
        _ = new TrialFight(1);
        (GameGlobalVar.instance.isSkillEditor, GameGlobalVar.instance.isLockBlood) = (byTemplate, false);
        EventName.EditorTransformCatId.Hear(shape => output.WriteLine($"    would turn into {shape}"));
        EventName.EditorRemoveEntity.Hear(_ => output.WriteLine("    is gone after its dash"));
        foreach (var row in cat.All.Where(row => id == null || id == $"{row.id}"))
            foreach (int star in Stars) table.Try(fight => fight.Cat(row.id, 8, 3, star));
        foreach (var row in monster.All.Where(row => id == null ? row.id % 10 == 1 : id == $"{row.id}"))
            table.Try(fight => fight.Monster(row.id, 8, 3));
    }

    void Try(Func<TrialFight, Entity> place)
    {
        foreach (var (big, health) in ((bool, float)[])[(false, 0.5f), (true, 0.5f), (true, 0.15f)])
        {
            var fight = new TrialFight(1);
            (GameGlobalVar.instance.LevelCritMax, GameGlobalVar.instance.levelCritMin) = (0, 0);
            var figure = place(fight);
            var info = figure.entityInfo;
            if ((big ? figure.charSkillManager.curSkillData : figure.charSkillManager.curNormalAtkData) is not { } skill) continue;
            // Only some skills care how much health is left.
            if (health < 0.5f && skill.baseSkillInfo.eat_type != 2) continue;
            bool isCat = info.type == ObjectType.hero;
            var foes = Foes.Select(at => PlaceDummy(fight, !isCat, at, isMagic: at == Foes[^1])).ToArray();
            var friends = Friends.Select(at => PlaceDummy(fight, isCat, at)).ToArray();
            if (!big)
                output.WriteLine($"\n{Text(info.catInfo != null ? item.Get(info.catInfo.id)!.name_langId : info.monsterInfo!.name_langId)} ({info.resConfigId}), stars {info.baseAtrribute.starLv}: "
                    + $"attack {info.GetEntityAttribute(AttributesType.atk)}, magic {info.GetEntityAttribute(AttributesType.ap)}, health {info.baseAtrribute.maxHp}");
            else
                output.WriteLine($"  {Text(skill.baseSkillInfo.name_id)}: {SkillTexts.Fill(Text(skill.baseSkillInfo.des_lang_id), skill.baseSkillInfo, info.StarSteps, 0, 0)}");
            fight.Start();
            info.SetMp(big ? 1000 : 0);
            info.baseAtrribute.sp = 0;
            Watch(figure, skill, foes, friends, big, health);
        }
    }

    static Entity PlaceDummy(TrialFight fight, bool isCat, (int Row, int Column) at, bool isMagic = false)
    {
        var (row, column) = (8 + at.Row, 3 + at.Column);
        var unit = isCat
            ? fight.Cat(isMagic ? MagicFriend : Friend, row, column) : fight.Monster(isMagic ? MagicDummy : Dummy, row, column);
        unit.entityInfo.isAutoPathFinding = false;
        return unit;
    }

    /// <summary>Lets one use of a skill run its course, and notes all that changes.</summary>
    void Watch(Entity figure, SkillData skill, Entity[] foes, Entity[] friends, bool big, float health)
    {
        var all = foes.Concat(friends).Prepend(figure).ToArray();
        foreach (var unit in all.Skip(1))
        {
            unit.entityInfo.baseAtrribute.SetAttribute(AttributesType.maxHp, Endless);
            unit.entityInfo.baseAtrribute.SetAttribute(AttributesType.curHp, Endless * health);
            unit.entityInfo.SetMp(50);
        }
        figure.entityInfo.SetHp(figure.entityInfo.baseAtrribute.maxHp / 2);
        var notes = all.ToDictionary(unit => unit, _ => new List<string>());
        var before = all.ToDictionary(unit => unit, State.Of);
        var start = all.ToDictionary(unit => unit, unit => $"{unit.Cell.Row}_{unit.Cell.Column}");
        int monsters = GameEnemyManager.instance.GetEnemyList().Count;
        double begun = -1;
        string?[] answers = [];
        for (int i = 0; i < 12 * Fight.Rate; i++)
        {
            if (GameGlobalVar.instance.isSkillEditor) Act(figure);
            stage.Step();
            if (begun < 0 && skill.skillCdLastTime >= 0) begun = Fight.Current.Time;
            // One normal attack is enough; what comes after a big skill isn't its doing.
            if (!big && begun >= 0 && Fight.Current.Time - begun > 0.95 || big && begun >= 0 && Fight.Current.Time - begun > 8) break;
            foreach (var unit in all)
                notes[unit].AddRange(State.Of(unit).Since(before[unit], skill)
                    .Select(change => $"{Math.Max(0, Fight.Current.Time - begun):0.0}s {change}"));
            // The figure is back from where its skill led it by now, and what the skill gave it hasn't ended yet.
            if (begun >= 0 && answers.Length == 0 && !figure.IsDie && Fight.Current.Time - begun > (big ? 2 : 0.9))
                answers = [Strike(figure, foes[0]), Strike(figure, foes[^1])];
            if (big && begun >= 0)
            {
                figure.entityInfo.baseAtrribute.SetMp(0);
                figure.charSkillManager.curNormalAtkData!.skillCdLastTime = Fight.Current.Time;
            }
            foreach (var unit in all) before[unit] = State.Of(unit);
        }
        if (begun < 0) output.WriteLine("    never used");
        foreach (var (unit, list) in notes)
            if (list.Count > 0)
                output.WriteLine(
                    $"    {(unit == figure ? "itself" : foes.Contains(unit) ? "foe" : "friend")} {start[unit]}: {string.Join(", ", list)}");
        foreach (var answer in answers.OfType<string>()) output.WriteLine($"    {answer}");
        if (GameEnemyManager.instance.GetEnemyList().Count - monsters is not 0 and var more)
            output.WriteLine($"    monsters: {more:+0;-0}");
        var info = figure.entityInfo;
        if (info.isBeControl || info.isSkillMoveControl || info.baseAtrribute.invincible)
            output.WriteLine("    !! it is still held, moving or invincible");
        if (big && !figure.IsDie) Beat(figure);
    }

    /// <summary>Has a foe strike the figure: what lessens or answers blows shows only then. Null if it simply hurt.</summary>
    static string? Strike(Entity figure, Entity foe)
    {
        var blow = foe.charSkillManager.curNormalAtkData!;
        var (before, foeBefore) = (State.Of(figure), State.Of(foe));
        AttackEffect.Strike(blow, figure, isRepeat: false);
        GameHelp.DispathSkill(blow, SkillUseState.damage, figure, isGroup: true);
        string[] felt = [.. State.Of(figure).Since(before, blow)], back = [.. State.Of(foe).Since(foeBefore, blow)];
        if (back.Length == 0 && felt is [var wound] && wound.Contains("health (100%")) return null;
        return $"struck by {(blow.GetDamageType() == DamageType.magic ? "magic" : "a blow")}: {(felt.Length > 0 ? string.Join(", ", felt) : "nothing")}"
            + (back.Length > 0 ? $"; the foe: {string.Join(", ", back)}" : "");
    }

    /// <summary>Makes the figure attack. Where skills are tried out, units do nothing by themselves.</summary>
    static void Act(Entity figure)
    {
        figure.OnTrackTarget();
        if (figure.CheckAttack()) figure.OnUseSkill();
    }

    /// <summary>Beats the figure, and prints the units that it leaves behind.</summary>
    void Beat(Entity figure)
    {
        var before = GameEnemyManager.instance.GetEnemyList().ToHashSet();
        figure.entityInfo.SetHp(0);
        for (int i = 0; i < 2 * Fight.Rate; i++) stage.Step();
        var left = GameEnemyManager.instance.GetEnemyList().Where(unit => !before.Contains(unit)).ToArray();
        if (left.Length > 0) output.WriteLine($"    beaten, it leaves {string.Join(", ", left.Select(unit => $"{unit.entityInfo.resConfigId} on {unit.Cell.Row}_{unit.Cell.Column}"))}");
    }

    /// <summary>What can change about a unit.</summary>
    sealed record State(Cell Cell, float Health, float Mana, int Shield, string[] Buffs, bool IsSwallowed, bool IsThere)
    {
        public static State Of(Entity unit)
        {
            var info = unit.entityInfo;
            return new(unit.Cell, info.baseAtrribute.hp, info.baseAtrribute.mp,
                info.baseAtrribute.shieldValue + info.buffProInfo.shieldValue,
                [.. unit.charSkillSystem.Buffs.Select(buff => $"{buff.GetType().Name} {string.Join('/', buff.buffInfo.buff_value.Select(pair => string.Join(' ', pair)))} {buff.durationTime}s")],
                info.isSwallowed, !unit.IsDie);
        }

        public IEnumerable<string> Since(State before, SkillData skill)
        {
            bool isMagic = skill.GetDamageType() == DamageType.magic;
            float change = MathF.Round(Health - before.Health),
                part = Math.Abs(change) / skill.owner.entityInfo.GetEntityAttribute(isMagic ? AttributesType.ap : AttributesType.atk);
            if (change != 0) yield return $"{change:+0;-0} health ({part:0%} of {(isMagic ? "magic" : "attack")})";
            if (MathF.Round(Mana - before.Mana) is var mana and not (0 or 4)) yield return $"{mana:+0;-0} mana";
            if (Shield != before.Shield) yield return $"{Shield - before.Shield:+0;-0} shield";
            if (Cell != before.Cell) yield return $"goes to {Cell.Row}_{Cell.Column}";
            foreach (var buff in Buffs.Except(before.Buffs)) yield return $"gets {buff}";
            foreach (var buff in before.Buffs.Except(Buffs)) yield return $"loses {buff.Split(' ')[0]}";
            if (IsSwallowed != before.IsSwallowed) yield return IsSwallowed ? "is swallowed" : "is let go";
            if (IsThere != before.IsThere) yield return IsThere ? "lives again" : "falls";
        }
    }
}
