namespace Starstack.Tables;

/// <summary>The difficulties of campaign levels, as numbered in tables and requests. Each opens once the one before it is won.</summary>
public static class Difficulties
{
    public const int Normal = 1, Elite = 2, Master = 3;
}
