using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What colours say on paper: brown is plain, pale is idle, green is good, red is missing.</summary>
public static class Inks
{
    const string GreenInk = "#3f9a3a", RedInk = "#ee6969";

    public static readonly Color Brown = Color.Parse("#7a4a2a"), Pale = Color.Parse("#a97c55"), Green = Color.Parse(GreenInk),
        Red = Color.Parse(RedInk);

    /// <summary>A green part of a text.</summary>
    public static string InGreen(this string text) => $"<color={GreenInk}>{text}</color>";

    public static string InRed(this string text) => $"<color={RedInk}>{text}</color>";

    /// <summary>A number, green if it is enough, else red.</summary>
    public static string GreenIfEnough(int owned, int needed = 1) =>
        owned >= needed ? owned.ToFormattedString().InGreen() : owned.ToFormattedString().InRed();

    /// <summary>"12/50", with a colour that says whether it is enough.</summary>
    public static string OwnedOf(int owned, int needed) => $"{GreenIfEnough(owned, needed)}/{needed.ToFormattedString()}";
}
