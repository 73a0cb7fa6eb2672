using Starstack.Tables;

namespace Starstack.Game.Tests;

/// <summary>Replaces tables with a test's own rows.</summary>
static class Rows
{
    public static void Put<T>(params T[] rows) where T : Table<T>, new() => TableSet.Current.Put(new T { datas = [.. rows] });
}
