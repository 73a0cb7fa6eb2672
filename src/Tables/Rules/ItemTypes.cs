namespace Starstack.Tables;

/// <summary>Types of items (<see cref="item.type"/>).</summary>
public static class ItemTypes
{
    public const int Currency = 1, Thing = 2, Portrait = 3, Gear = 4, Hero = 11, Experience = 12, Soul = 13;

    /// <summary>What cats wear and what is used within a fight; both are gone when it ends.</summary>
    public const int FightGear = 91, FightThing = 92;
}
