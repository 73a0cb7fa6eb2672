namespace Starstack.Tables;

/// <summary>
/// A unit fights with the row of its skill, the animations of its figure and the file of its attacks. Where they don't fit
/// together, each of them looks right and nothing happens.
/// </summary>
static class UnitRules
{
    const int Push = 4;

    public static void Check(Inspection look)
    {
        look.Each<character_resoure>(figure =>
        {
            if (look.Content.Attacks(figure.id) is not { } attacks) return;
            foreach (var name in attacks.Art) look.Follow(figure, new Link("atkData", LinkKind.Template, null, name));
            foreach (var shown in attacks.buffEffectList) look.Follow(figure, Link.To<buff>("atkData, buffEffectList", shown.buffId));
            look.Must(attacks.atkType is not (1 or 2) || attacks.atk_speed > 0, figure, "atkData, atk_speed", "its shots never arrive");
        });
        // Another shape of a hero fights with the hero's own mana.
        look.Each<cat>(hero => CheckUnit(look, hero, hero.model, hero.normal_atk_id, hero.skill_id.Take(1), Math.Min(hero.max_mp, look.Get<cat>(hero.associated)?.max_mp ?? hero.max_mp)));
        look.Each<monster>(monster =>
        {
            CheckUnit(look, monster, monster.model, monster.normal_atk_id, monster.skill_id, monster.max_mp);
            bool standsFirm = Buffs(look, look.Get<skill>(monster.normal_atk_id)).Any(buff => buff is { buff_type: (int)BuffType.addImmune, buff_value: [[Push, ..], ..] });
            look.Must(monster.type != monster.Boss || standsFirm,
                monster, nameof(monster.normal_atk_id), $"nobody pushes a boss about: it needs a buff of type 26 against those of kind {Push}");
        });
    }

    static IEnumerable<buff> Buffs(Inspection look, skill? skill) =>
        (skill?.buff ?? []).Concat(skill?.halo_buff ?? []).Select(id => look.Get<buff>(id)).OfType<buff>();

    static void CheckUnit(Inspection look, ITable unit, int model, int normal, IEnumerable<int> big, int mana)
    {
        var skills = big.Select(id => look.Get<skill>(id)).OfType<skill>().ToList();
        foreach (var skill in skills.Append(look.Get<skill>(normal)).OfType<skill>())
            foreach (var buff in Buffs(look, skill)) CheckBuff(look, skill, buff, unit is monster);

        if (look.Get<character_resoure>(model) is not { } figure || look.Content.Attacks(model) is not { } attacks) return;
        MustMove("attack");
        MustSwing("attack", attacks.Look(false));
        foreach (var skill in skills)
        {
            bool used = skill.skill_consume is not [1, var cost] || cost <= mana;
            look.Must(used || Buffs(look, skill).Any(buff => buff.buff_condition == (int)BuffCondition.Dead),
                unit, "max_mp", $"skill {skill.id} costs more");
            if (used) CheckSkill(skill);
        }

        void CheckSkill(skill skill)
        {
            bool repeats = skill.target_condition == 6 && skill.skill_times.Any(times => times > 1);
            bool inParts = repeats || skill.target_skip.Length > 0 || skill.target_condition is 10 or 11 || skill is { function_type: 2, target_condition: BattleRules.Linked };
            look.Must(inParts == figure.skill_fragments > 1, figure, nameof(figure.skill_fragments),
                inParts ? $"skill {skill.id} has several parts" : $"skill {skill.id} has one part and would never get beyond the first");
            string[] moves = inParts ? ["skillReady", "skillEnd"] : skill.id == BattleRules.Execution ? ["skill_1", "skill_2"] : ["skill"];
            foreach (var move in skill.move_supplement.Length > 1 ? [.. moves, "jumpStart", "jumpEnd"] : moves)
            {
                MustMove(move);
                MustSwing(move, attacks.Look(true));
            }

            look.Must(skill.target_condition != 6 || repeats, skill, nameof(skill.skill_times), "only repeated attacks choose at random");
            look.Must(!repeats || attacks.skillMultipleDamageInfo?.castsNum + 1 == skill.skill_times.Max(),
                figure, "atkData, castsNum", $"needs the further blows of skill {skill.id}: one less than its skill_times");
            look.Must(skill.function_type != 3 && skill is not { function_type: 2, target_condition: BattleRules.Linked } || skill.damage_range.Length > 0,
                skill, nameof(skill.damage_range), "this is where it reaches its friends");

            bool shot = attacks.skillType is 1 or 2;
            look.Must(skill.function_type == 1 || attacks.skillType == 0, figure, "atkData, skillType", "what is thrown at friends hurts them");
            look.Must(!shot || attacks.skill_speed > 0, figure, "atkData, skill_speed", "its shots never arrive");
            var aimedAt = skill.target_change > 0 ? skill.damage_numbers : skill.target_numbers;
            look.Must(!shot || repeats || attacks.skillOnly == 0 || aimedAt.All(number => number == 1),
                figure, "atkData, skillOnly", $"must be 0, else only one of those that skill {skill.id} aims at is hit");
            look.Must(attacks.skillType != 3 || skill.target_numbers.Length == SkillAmount.Steps,
                skill, nameof(skill.target_numbers), $"a chain needs its length for each of {SkillAmount.Steps} steps, else it is 1");
            look.Must(attacks.skillType is not (3 or 4) || attacks.skill_1 != null, figure, "atkData, skill_1", "without art nobody sees it");
            bool goesThrough = shot && skill.penetrate_numbers.Any(number => number > 1);
            look.Must(!goesThrough || attacks.skillMoveDuration > 0, figure, "atkData, skillMoveDuration", $"without it a shot ends at its first target, but skill {skill.id} goes through several");
            look.Must(!goesThrough || attacks.skillHitOnly == 0, figure, "atkData, skillHitOnly", $"must be 0, else a shot ends at its first target, but skill {skill.id} goes through several");
            look.Must(!shot || attacks.skillMoveDuration == 0 || attacks.skillDamageInterval >= attacks.skillMoveDuration,
                figure, "atkData, skillDamageInterval", "shorter than the flight: it would hit whom it passes again and again");
            look.Must(Buffs(look, skill).All(buff => buff.buff_type != (int)BuffType.addSummon) || attacks.skillSummonInfo?.summonName.Length > 0,
                figure, "atkData, skillSummonInfo", $"without art skill {skill.id} calls nobody");
        }

        // At a "castEvent" a blow is only seen; anything else sets out then, and once more at the "hitEvent".
        void MustSwing(string animation, AttackLook attack)
        {
            bool isSwing = attack is { Kind: AttackKind.Blow, HasSwing: true, Art.Length: > 0 };
            look.Must(isSwing || !look.Content.HasKeyFrame(figure.model_res, animation, "castEvent"),
                figure, nameof(figure.model_res), $"tells \"castEvent\" in \"{animation}\": without the picture of a swing it would hit twice");
        }

        void MustMove(string animation) => look.Must(look.Content.Moves(figure.model_res, animation), figure, nameof(figure.model_res), $"has no animation \"{animation}\"");
    }

    static void CheckBuff(Inspection look, skill skill, buff buff, bool isMonster)
    {
        look.Must(buff.buff_condition != (int)BuffCondition.SelfDodge, buff, nameof(buff.buff_condition), "no skill learns of a dodge");
        look.Must(buff.buff_condition != (int)BuffCondition.EnterRound || buff.duration is [-1, ..], buff, nameof(buff.duration), "skills bring only lasting things into a fight: -1");
        look.Must((BuffType)buff.buff_type is not (BuffType.addDamageChange or BuffType.addToDamageChange) || buff.duration is [> 0, ..], buff, nameof(buff.duration), "works only for a time");
        bool helps = skill.function_type > 1;
        look.Must(!helps || buff.buff_condition != (int)BuffCondition.CritEnemy, buff, nameof(buff.buff_condition), $"skill {skill.id} helps and strikes nobody: this moment never comes");
        int receiver = buff.target_type > (helps ? 1 : 0) ? buff.target_type : skill.target_type;
        look.Must(!isMonster || receiver is not (2 or 3), buff, nameof(buff.target_type), "monsters don't help each other");
        bool onMonster = receiver == (isMonster ? 4 : 1);
        bool changes = (BuffType)buff.buff_type is BuffType.addPropertyValue or BuffType.addPropertyPercent;
        look.Must(!onMonster || !changes || buff.buff_value is not [[(int)AttributesType.atk or (int)AttributesType.ap or (int)AttributesType.maxHp, ..], ..],
            buff, nameof(buff.buff_value), "nothing changes a monster's attack, magic or health");
    }
}
