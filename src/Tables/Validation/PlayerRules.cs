namespace Starstack.Tables;

/// <summary>Tasks, gifts, the tutorial and sounds.</summary>
static class PlayerRules
{
    public static void Check(Inspection look)
    {
        CheckTasks(look);
        CheckGifts(look);
        CheckTutorial(look);
        look.Fit(look.All<rank_total>().Where(row => row is { area: 1, show: 1 }), most: 3);
        look.Each<rank_object>(row => TextRules.Fills(look, row, nameof(row.des_variable), row.des_id, row.des_variable));
        foreach (int kind in new[] { 2, 3, 4 })
            if (look.All<sound>() is [var first, ..] sounds) look.Must(sounds.Any(row => row.type == kind && row.isBg > 0),
                first, nameof(first.type), $"there is no music of type {kind}");
    }

    static void CheckTasks(Inspection look)
    {
        look.Each<task>(row =>
        {
            bool known = Enum.IsDefined((TaskEvent)row.event_type), beginsAnew = row.module_type is task.Daily or task.Weekly;
            look.Must(known, row, nameof(row.event_type), $"there is no event {row.event_type} to count");
            look.Must(!known || !beginsAnew || ((TaskEvent)row.event_type).IsCounted(),
                row, nameof(row.event_type), "can't be used for a daily or weekly task, since it is done once and would pay each time");
            look.Must(!beginsAnew || row.event_count_type == 0, row, nameof(row.event_count_type),
                "must be 0 for a daily or weekly task, or what was done before pays each time");
            // The end of the main chain is never shown.
            if (row.module_type == task.Main && row.next_id == 0) return;
            look.Must(row.task_des_langId > 0, row, nameof(row.task_des_langId), "empty");
            look.Must(row.task_reward.Length > 0, row, nameof(row.task_reward), "empty");
            look.Must(row.condition > 0, row, nameof(row.condition), "must be above 0, or the task is done before it begins");
            look.Must(row.des_variable is not [var told] || told == row.condition, row, nameof(row.des_variable),
                $"must be {row.condition}, as in condition");
            look.Must(row.module_type != task.Main || row.des_variable.Length is 1 or 2,
                row, nameof(row.des_variable), "must have 1 or 2 numbers, for the home screen");
            TextRules.Fills(look, row, nameof(row.des_variable), row.task_des_langId, row.des_variable);
        });
        CheckMainTasks(look);
        foreach (var group in look.All<task>().GroupBy(row => row.task_group))
            look.Must(group.DistinctBy(row => row.module_type).Count() == 1, group.Last(), nameof(task.task_group),
                "is taken by another list (module_type), whose tasks would wait for these");
        foreach (var group in look.All<task>().GroupBy(row => (row.module_type, row.task_group)))
        {
            var last = group.MaxBy(row => row.group_sort)!;
            if (group.Key.module_type is task.Daily or task.Weekly) look.Must(group.Count() == 1,
                last, nameof(last.task_group), "each daily or weekly task needs a group of its own");
            if (group.Key.module_type == task.Achievement)
                look.Must(group.OrderBy(row => row.group_sort).Select((row, i) => row.id - i).Distinct().Count() == 1,
                    last, "id", "ids can't have gaps within a group of achievements");
        }
        foreach (var chests in look.All<task_progress>().GroupBy(row => row.module_type))
        {
            var last = chests.Last();
            look.Must(chests.Key == task.Achievement || chests.Count() <= 8, last, nameof(last.module_type),
                "must have at most 8 chests, since no more fit above the list");
            look.Must(chests.All(row => row.point <= last.point), last, nameof(last.point), "must be the highest in the last chest");
            if (chests.Key == task.Achievement)
                look.Must(chests.Select((row, i) => row.level == i + 1 && row.id == chests.First().id + i).All(right => right),
                last, nameof(last.level), "levels must count from 1, and ids can't have gaps");
        }
    }

    /// <summary>Checks that the place of each main task is open when it comes up: the home screen leads there.</summary>
    static void CheckMainTasks(Inspection look)
    {
        int passed = 0;
        look.Each<task>(row =>
        {
            if (row.module_type != task.Main || row.next_id == 0) return;
            look.Must(look.Get<function_open>(look.Get<ui_jump>(row.jump)?.functionId ?? 0) is not { open_condition: [var kind, var level] }
                || Openings.Met([kind, level], 1, passed),
                row, nameof(row.jump), $"leads to a feature that is still closed after level {passed}");
            if (row is { event_type: (int)TaskEvent.LevelPassed, event_type_parameter: [var won, ..] }) passed = Math.Max(passed, won);
        });
    }

    static void CheckGifts(Inspection look)
    {
        look.NoGaps<daily_sign_in>();
        look.NoGaps<seven_login>();
        const string room = "too many items: a day has room for 1, the last day for 3";
        static bool Fits(int day, int[][] reward) => reward.Length <= (day < GiftDays.Count ? 1 : 3);
        var missed = look.Get<sundry>(SundryRows.MissedDayPrice)?.parameter_3.Items().FirstOrDefault();
        look.Each<daily_sign_in>(row =>
        {
            look.Must(Fits(row.id, row.reward), row, nameof(row.reward), room);
            look.Must(!row.reward.Items().Any(gift => gift.id == missed?.id && gift.num <= missed.num),
                row, nameof(row.reward), $"must be more than {missed?.num}, the price of a missed day");
        });
        look.Each<seven_login>(row => look.Must(Fits(row.id, row.reward), row, nameof(row.reward), room));
        online_reward? before = null;
        look.Each<online_reward>(row =>
        {
            look.Must(row.id < 99, row, "id", "must be below 99");
            look.Must(before == null || row.id == before.id + 1 && row.need_time > before.need_time,
                row, nameof(row.need_time), "must be higher than in the row before, and ids can't have gaps");
            before = row;
        });
    }

    static void CheckTutorial(Inspection look)
    {
        var steps = look.All<guide>().ToLookup(row => row.guide_group);
        look.Each<guide_group>(group =>
        {
            look.Must(steps[group.id].Count(step => step.group_sort == 1) == 1, group, "id", "needs exactly one step with group_sort 1");
            look.Must(steps[group.id].Any(step => step.node == 1), group, "id", "needs a step with node 1, from which it counts as done");
            look.Must(group.conditions != 7 || group.parameter.Length >= 2, group, nameof(group.parameter),
                "must be [last level won, round]");
        });
        look.Each<guide>(step =>
        {
            var next = look.Get<guide>(step.gui_rear);
            look.Must(next == null || next.guide_group == step.guide_group && next.group_sort > step.group_sort,
                step, nameof(step.gui_rear), "must be a later step of the same group");
            look.Must(step.group_sort == 1 || steps[step.guide_group].Any(before => before.gui_rear == step.id), step,
                "id", "no step leads here");
            look.Must(step is not { con_type: 1, prompt: 0 } || look.Get<guide_content>(step.con_id) is not { res_type: 2, location: 0 },
                step, nameof(step.prompt), "must be 1, since players end this step by tapping the hint");
            look.Must(step.delay >= 300 || next == null || !EndsAnywhere(step) || !EndsAnywhere(next),
                step, nameof(step.delay), "must be at least 300, or a double tap skips the next step unread");
        });

        // A tap anywhere ends it.
        bool EndsAnywhere(guide step) =>
            step.con_type == 2 || step.gui_type == 2 || look.Get<guide_content>(step.con_id) is { res_type: 2, location: 0 };
    }
}
