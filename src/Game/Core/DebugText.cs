using System.Runtime.CompilerServices;

namespace Starstack.Game;

/// <summary>What the compiler makes of <c>$"..."</c> for <see cref="GameLog"/>: only put together while the debug log is on.</summary>
[InterpolatedStringHandler]
public ref struct DebugText
{
    DefaultInterpolatedStringHandler text;

    public DebugText(int literalLength, int formattedCount, out bool isWanted)
    {
        isWanted = State.isDebugLog;
        if (isWanted) text = new DefaultInterpolatedStringHandler(literalLength, formattedCount);
    }

    public void AppendLiteral(string part) => text.AppendLiteral(part);
    public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);

    public override string ToString() => text.ToStringAndClear();
}
