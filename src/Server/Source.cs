namespace Starstack.Server;

/// <summary>Why goods come and go. The game opens a pop-up of its own for some of these.</summary>
static class Source
{
    public const int Stamina = 1003001, Rename = 1003002, TeamLevel = 1003003;
    public const int HeroLevel = 1010001, HeroQuality = 1010002, HeroExchange = 1010003, LineUp = 1010004;
    public const int ArtifactMade = 1030002, ArtifactsMerged = 1030003, ArtifactStrengthened = 1030004, ArtifactRefined = 1030005;
    public const int GearStrengthened = 1040001, GearMerged = 1040002;
    public const int LevelPass = 2020001, LevelFirstPass = 2020002, ChapterChest = 2020003, QuickPass = 2020004;
    public const int DailyCopy = 2011001, CopyTicket = 2011002, Trial = 2014001, TrialTicket = 2014002;
    public const int ArenaMatch = 2015001, ArenaTicket = 2015002, ArenaReward = 2015003;
    public const int WalkEvent = 2013001, CatFood = 2013002, WalkChest = 2013003;
    public const int TowerFloor = 2012001, TowerTicket = 2012002, TowerBox = 2012005;
    public const int ItemUsed = 3030002, TakenApart = 3030003, PutTogether = 3030006;
    public const int BountyPaper = 3044001, NewBounties = 3044002, Bounty = 3044003;
    public const int Task = 3040001, TaskChest = 3040002;
    public const int Shop = 3010003, ShopGift = 3010004, ShopRefresh = 3010002, Summons = 3050003;
    public const int Card = 6010001, CardsGift = 6010002, CardOfTheDay = 6010003, StarterPack = 6050001, DiamondsBought = 6060001;
    public const int FirstDays = 5010001, SignIn = 5011001, SignInMadeUp = 5011002, ThousandDraws = 5036001;
    public const int Mail = 3066001, AllMail = 3066002, RankGoal = 3070001, GiftCode = 5021001;
    public const int IdleChest = 5026001, QuickCollection = 5026002, OnlineReward = 5031001;
    public const int Blessing = 1020001;
    public const int Building = 4010001, TownProduce = 4010002, Research = 4015001;
    public const int Developer = 9002001, Revival = 9005001;
}
