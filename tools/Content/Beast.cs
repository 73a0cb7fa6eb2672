namespace Starstack.Content;

/// <summary>Who lives on the island besides the cats. The numbers are part of the monsters' ids.</summary>
enum Beast
{
    Mouse = 1, CheeseKnight, Jelly, Snail, Magpie, Beetle, Chili, Cheesemancer, Toadstool, Bat,
    Sock, Gremlin, Caterpillar, Vacuum, Duck, Crab, Eel, Spritzer, Cactus, Fishbowl,

    // bosses
    Gardener, MouseKing, Bulldog, Mammoth, Kraken,

    // helpers that others summon, and the sleepy mouse of the first levels
    LittleJelly, Duckling, Goldfish, SleepyMouse, Guard,
}
