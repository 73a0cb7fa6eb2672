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
                first, nameof(first.type), $"no music of kind {kind}");
    }

    static void CheckTasks(Inspection look)
    {
        var followed = look.All<task>().Select(row => row.next_id).ToHashSet();
        look.Each<task>(row =>
        {
            bool known = Enum.IsDefined((TaskEvent)row.event_type), beginsAnew = row.module_type is task.Daily or task.Weekly;
            look.Must(known, row, nameof(row.event_type), $"nobody counts {row.event_type}");
            look.Must(!known || !beginsAnew || ((TaskEvent)row.event_type).IsCounted(),
                row, nameof(row.event_type), "a task that begins anew needs something to do anew: this is done once, and would pay each time");
            look.Must(!beginsAnew || row.event_count_type == 0, row, nameof(row.event_count_type), "what was done before would pay each time");
            // The end of the main chain is never shown.
            if (row.module_type == task.Main && row.next_id == 0) return;
            look.Must(row.task_des_langId > 0, row, nameof(row.task_des_langId), "empty");
            look.Must(row.task_reward.Length > 0, row, nameof(row.task_reward), "empty");
            look.Must(row.condition > 0, row, nameof(row.condition), "done before it is begun");
            look.Must(row.des_variable is not [var told] || told == row.condition, row, nameof(row.des_variable), $"players read another number than {row.condition}");
            look.Must(row.module_type != task.Main || row.des_variable.Length is 1 or 2,
                row, nameof(row.des_variable), "the home screen fills in one number or two");
            TextRules.Fills(look, row, nameof(row.des_variable), row.task_des_langId, row.des_variable);
        });
        CheckMainTasks(look);
        foreach (var group in look.All<task>().GroupBy(row => row.task_group))
            look.Must(group.DistinctBy(row => row.module_type).Count() == 1, group.Last(), nameof(task.task_group), "another list has it already, whose tasks would wait for these");
        foreach (var group in look.All<task>().GroupBy(row => (row.module_type, row.task_group)))
        {
            var last = group.MaxBy(row => row.group_sort)!;
            if (group.Key.module_type is task.Daily or task.Weekly) look.Must(group.Count() == 1,
                last, nameof(last.task_group), "daily and weekly groups hold one task");
            if (group.Key.module_type == task.Achievement)
                look.Must(group.OrderBy(row => row.group_sort).Select((row, i) => row.id - i).Distinct().Count() == 1,
                    last, "id", "ids run on within a chain of achievements");
        }
        foreach (var chests in look.All<task_progress>().GroupBy(row => row.module_type))
        {
            var last = chests.Last();
            look.Must(chests.Key == task.Achievement || chests.Count() <= 8, last, nameof(last.module_type), "eight chests fit above the list");
            look.Must(chests.All(row => row.point <= last.point), last, nameof(last.point), "the last chest is the most expensive one");
            if (chests.Key == task.Achievement) look.Must(chests.Select((row, i) => row.level == i + 1 && row.id == chests.First().id + i).All(right => right),
                last, nameof(last.level), "levels and ids run on");
        }
    }

    /// <summary>The home screen leads to the place of each main task, which must be open by then.</summary>
    static void CheckMainTasks(Inspection look)
    {
        int passed = 0;
        look.Each<task>(row =>
        {
            if (row.module_type != task.Main || row.next_id == 0) return;
            look.Must(look.Get<function_open>(look.Get<ui_jump>(row.jump)?.functionId ?? 0) is not { open_condition: [var kind, var level] } || Openings.Met([kind, level], 1, passed),
                row, nameof(row.jump), $"leads to a feature that is closed after level {passed}");
            if (row is { event_type: (int)TaskEvent.LevelPassed, event_type_parameter: [var won, ..] }) passed = Math.Max(passed, won);
        });
    }

    static void CheckGifts(Inspection look)
    {
        look.NoGaps<daily_sign_in>();
        look.NoGaps<seven_login>();
        const string room = "a day has room for one thing, the last for three";
        static bool Fits(int day, int[][] reward) => reward.Length <= (day < GiftDays.Count ? 1 : 3);
        var missed = look.Get<sundry>(SundryRows.MissedDayPrice)?.parameter_3.Items().FirstOrDefault();
        look.Each<daily_sign_in>(row =>
        {
            look.Must(Fits(row.id, row.reward), row, nameof(row.reward), room);
            look.Must(!row.reward.Items().Any(gift => gift.id == missed?.id && gift.num <= missed.num),
                row, nameof(row.reward), $"who has missed this day pays {missed?.num} for it and gets no more");
        });
        look.Each<seven_login>(row => look.Must(Fits(row.id, row.reward), row, nameof(row.reward), room));
        online_reward? before = null;
        look.Each<online_reward>(row =>
        {
            look.Must(row.id < 99, row, "id", "99 means that all were taken");
            look.Must(before == null || row.id == before.id + 1 && row.need_time > before.need_time,
                row, nameof(row.need_time), "ids run on and times rise");
            before = row;
        });
    }

    static void CheckTutorial(Inspection look)
    {
        var steps = look.All<guide>().ToLookup(row => row.guide_group);
        look.Each<guide_group>(group =>
        {
            look.Must(steps[group.id].Count(step => step.group_sort == 1) == 1, group, "id", "needs one first step");
            look.Must(steps[group.id].Any(step => step.node == 1), group, "id", "needs a step that counts as done");
            look.Must(group.conditions != 7 || group.parameter.Length >= 2, group, nameof(group.parameter), "[level, round]");
        });
        look.Each<guide>(step =>
        {
            var next = look.Get<guide>(step.gui_rear);
            look.Must(next == null || next.guide_group == step.guide_group && next.group_sort > step.group_sort,
                step, nameof(step.gui_rear), "has to be a later step of the same group");
            look.Must(step.group_sort == 1 || steps[step.guide_group].Any(before => before.gui_rear == step.id), step, "id", "no step leads here");
            look.Must(step is not { con_type: 1, prompt: 0 } || look.Get<guide_content>(step.con_id) is not { res_type: 2, location: 0 },
                step, nameof(step.prompt), "a tap on the hint ends this step");
            look.Must(step.delay >= 300 || next == null || !EndsAnywhere(step) || !EndsAnywhere(next),
                step, nameof(step.delay), "a double tap would skip the next step unread");
        });

        // A tap anywhere ends it.
        bool EndsAnywhere(guide step) => step.con_type == 2 || step.gui_type == 2 || look.Get<guide_content>(step.con_id) is { res_type: 2, location: 0 };
    }
}
