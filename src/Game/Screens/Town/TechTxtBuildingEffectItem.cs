using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What a level of a house brings: brown once it is reached, grey before.</summary>
public sealed class TechTxtBuildingEffectItem : Component
{
    public void UpdateUI(string text, bool reached) =>
        Object.Get<Label>()!.Text = $"<color=#{(reached ? "83583E" : "999999")}>{text}</color>";
}
