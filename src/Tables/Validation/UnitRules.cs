namespace Starstack.Tables;

/// <summary>
/// A unit fights with the row of its skill, the animations of its figure and the file of its attacks. Where they don't fit
/// together, the fight goes wrong, though each looks right by itself.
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
            look.Must(attacks.atkType is not (1 or 2) || attacks.atk_speed > 0, figure, "atkData, atk_speed",
                "must be above 0, or its shots never arrive");
        });
        // Another shape of a hero fights with the hero's own mana.
        look.Each<cat>(hero => CheckUnit(look, hero, hero.model, hero.normal_atk_id, hero.skill_id.Take(1),
            Math.Min(hero.max_mp, look.Get<cat>(hero.associated)?.max_mp ?? hero.max_mp)));
        look.Each<monster>(monster =>
        {
            CheckUnit(look, monster, monster.model, monster.normal_atk_id, monster.skill_id, monster.max_mp);
            bool standsFirm = Buffs(look, look.Get<skill>(monster.normal_atk_id))
                .Any(buff => buff is { buff_type: (int)BuffType.addImmune, buff_value: [[Push, ..], ..] });
            look.Must(monster.type != monster.Boss || standsFirm,
                monster, nameof(monster.normal_atk_id),
                $"a boss must be immune to pushes: this skill needs a buff of type 26 with buff_value [[{Push}]]");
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
                unit, "max_mp", $"skill {skill.id} costs more mana than this");
            if (used) CheckSkill(skill);
        }

        void CheckSkill(skill skill)
        {
            bool repeats = skill.target_condition == 6 && skill.skill_times.Any(times => times > 1);
            bool inParts = repeats || skill.target_skip.Length > 0 || skill.target_condition is 10 or 11
                || skill is { function_type: 2, target_condition: BattleRules.Linked };
            look.Must(inParts == figure.skill_fragments > 1, figure, nameof(figure.skill_fragments),
                inParts
                    ? $"must be above 1, since skill {skill.id} has several parts"
                    : $"must not be above 1, since skill {skill.id} has only one part");
            string[] moves = inParts ? ["skillReady", "skillEnd"]
                : skill.id == BattleRules.Execution ? ["skill_1", "skill_2"]
                : ["skill"];
            foreach (var move in skill.move_supplement.Length > 1 ? [.. moves, "jumpStart", "jumpEnd"] : moves)
            {
                MustMove(move);
                MustSwing(move, attacks.Look(true));
            }

            look.Must(skill.target_condition != 6 || repeats, skill, nameof(skill.skill_times),
                "must be above 1 for random targets (target_condition 6)");
            look.Must(!repeats || attacks.skillMultipleDamageInfo?.castsNum + 1 == skill.skill_times.Max(),
                figure, "atkData, castsNum", $"must be one less than the highest skill_times of skill {skill.id}");
            look.Must(skill.function_type != 3 && skill is not { function_type: 2, target_condition: BattleRules.Linked }
                || skill.damage_range.Length > 0,
                skill, nameof(skill.damage_range), "must not be empty, or the skill reaches no friends");

            bool shot = attacks.skillType is 1 or 2;
            look.Must(skill.function_type == 1 || attacks.skillType == 0, figure, "atkData, skillType",
                "must be 0 for a skill that helps, or it hurts friends");
            look.Must(!shot || attacks.skill_speed > 0, figure, "atkData, skill_speed", "must be above 0, or its shots never arrive");
            var aimedAt = skill.target_change > 0 ? skill.damage_numbers : skill.target_numbers;
            look.Must(!shot || repeats || attacks.skillOnly == 0 || aimedAt.All(number => number == 1),
                figure, "atkData, skillOnly", $"must be 0, or only one of the targets of skill {skill.id} is hit");
            look.Must(attacks.skillType != 3 || skill.target_numbers.Length == SkillAmount.Steps,
                skill, nameof(skill.target_numbers), $"must have {SkillAmount.Steps} entries: the length of the chain at each step");
            look.Must(attacks.skillType is not (3 or 4) || attacks.skill_1 != null, figure, "atkData, skill_1",
                "must name art, or nobody sees the skill");
            bool goesThrough = shot && skill.penetrate_numbers.Any(number => number > 1);
            look.Must(!goesThrough || attacks.skillMoveDuration > 0, figure, "atkData, skillMoveDuration",
                $"must be above 0, or shots of skill {skill.id} end at their first target instead of going through several");
            look.Must(!goesThrough || attacks.skillHitOnly == 0, figure, "atkData, skillHitOnly",
                $"must be 0, or shots of skill {skill.id} end at their first target instead of going through several");
            look.Must(!shot || attacks.skillMoveDuration == 0 || attacks.skillDamageInterval >= attacks.skillMoveDuration,
                figure, "atkData, skillDamageInterval",
                "must not be below skillMoveDuration, or a shot hits the same target again and again");
            look.Must(Buffs(look, skill).All(buff => buff.buff_type != (int)BuffType.addSummon)
                || attacks.skillSummonInfo?.summonName.Length > 0,
                figure, "atkData, skillSummonInfo", $"must have a summonName, or skill {skill.id} summons nobody");
        }

        // At a "castEvent", a blow with art for its swing only shows this art. Any other attack is carried out then, and again at
        // the "hitEvent".
        void MustSwing(string animation, AttackLook attack)
        {
            bool isSwing = attack is { Kind: AttackKind.Blow, HasSwing: true, Art.Length: > 0 };
            look.Must(isSwing || !look.Content.HasKeyFrame(figure.model_res, animation, "castEvent"),
                figure, nameof(figure.model_res),
                $"animation \"{animation}\" has a \"castEvent\", so the attack needs art for its swing, or it hits twice");
        }

        void MustMove(string animation) =>
            look.Must(look.Content.Moves(figure.model_res, animation), figure, nameof(figure.model_res),
                $"has no animation \"{animation}\"");
    }

    static void CheckBuff(Inspection look, skill skill, buff buff, bool isMonster)
    {
        look.Must(buff.buff_condition != (int)BuffCondition.SelfDodge, buff, nameof(buff.buff_condition),
            "must not be 8, since skills don't react to a dodge");
        look.Must(buff.buff_condition != (int)BuffCondition.EnterRound || buff.duration is [-1, ..], buff, nameof(buff.duration),
            "must be -1, since skills only give lasting buffs at the start of a fight (buff_condition 11)");
        look.Must((BuffType)buff.buff_type is not (BuffType.addDamageChange or BuffType.addToDamageChange) || buff.duration is [> 0, ..],
            buff, nameof(buff.duration), "must be above 0 for a buff of this type");
        bool helps = skill.function_type > 1;
        look.Must(!helps || buff.buff_condition != (int)BuffCondition.CritEnemy, buff, nameof(buff.buff_condition),
            $"must not be 7, since skill {skill.id} only helps, so it never lands a critical hit");
        int receiver = buff.target_type > (helps ? 1 : 0) ? buff.target_type : skill.target_type;
        look.Must(!isMonster || receiver is not (2 or 3), buff, nameof(buff.target_type),
            "must not be 2 or 3 in a monster's skill: those are for friends");
        bool onMonster = receiver == (isMonster ? 4 : 1);
        bool changes = (BuffType)buff.buff_type is BuffType.addPropertyValue or BuffType.addPropertyPercent;
        look.Must(!onMonster || !changes
            || buff.buff_value is not [[(int)AttributesType.atk or (int)AttributesType.ap or (int)AttributesType.maxHp, ..], ..],
            buff, nameof(buff.buff_value), "can't change a monster's attack, magic or health");
    }
}
