using Starstack.Drive;

namespace Starstack.Bench.Days;

/// <summary>
/// A sensible player who comes twice a day for twenty minutes: in the morning and in the evening they take what waits, spend it, and
/// fight until time is up or nothing is left.
/// </summary>
sealed class Life
{
    const int Visits = 2;
    const double Visit = 1200, Errands = 150, Night = 13.5, Noon = 9.7; // visits in seconds, the time between them in hours

    readonly Driver driver;
    readonly Account account;
    readonly Diary diary;
    readonly Collector collector;
    readonly Trainer trainer;
    readonly Outfitter outfitter;
    readonly Household household;
    readonly Shopper shopper;
    readonly Fighter fighter;
    readonly Adventurer adventurer;

    public Life(Driver driver, TextWriter output)
    {
        this.driver = driver;
        account = new(driver);
        diary = new(output);
        collector = new(account);
        trainer = new(account, diary);
        outfitter = new(account, trainer, diary);
        household = new(account, trainer);
        shopper = new(account, trainer, diary);
        fighter = new(driver, account, trainer, diary, learn: () => { shopper.BuyTime(); Prepare(); });
        adventurer = new(account, trainer, diary, fighter, driver, Prepare);
    }

    public void Live(int days)
    {
        for (int day = 1; day <= days; day++)
        {
            double idle = 0;
            for (int visit = 1; visit <= Visits; visit++)
            {
                if (day + visit == 2) Begin();
                else fighter.BeginVisit(visit == 1 ? Night : Noon, Visit - Errands);
                Prepare();
                adventurer.PlayAll();
                Prepare();
                if (fighter.HasTime) idle += fighter.Left;
            }
            diary.EndDay(account, trainer, outfitter, idle);
        }
        diary.Conclude(account, outfitter);
    }

    /// <summary>Plays the first level, which begins by itself.</summary>
    void Begin()
    {
        fighter.BeginVisit(0, Visit - Errands);
        fighter.Fight("campaign", "1-1", where: null);
        driver.Do("learnt");
    }

    void Prepare()
    {
        collector.Take();
        household.Run();
        shopper.Visit();
        trainer.Choose();
        trainer.Train();
        outfitter.Dress();
        foreach (var part in account.Tables.All<Tables.function_open>())
            if (part.video_sequence > 0 && account.IsOpen(part.id)) diary.New(Text(part.name_langId));
    }
}
