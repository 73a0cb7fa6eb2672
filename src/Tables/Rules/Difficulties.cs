namespace Starstack.Tables;

/// <summary>How hard a level of the campaign is played: tables and requests count from 1. Each is open once the one before it is won.</summary>
public static class Difficulties
{
    public const int Normal = 1, Elite = 2, Master = 3;
}
