using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

// Texts above the board.
public static partial class GameHelp
{
    const float LineHeight = 0.605f, Rise = 0.5f;

    /// <summary>Shows a combat number, unless the player has switched them off.</summary>
    /// <param name="source">Whose number it is: amounts of one kind within a moment are added up.</param>
    public static void ShowCombatTip(string message, CombatTextType type, Vector3 start, CombatTextDirectionType direction,
        CombatTextStateType state, object? source = null, bool isSmall = false)
    {
        if (!SetUpManger.instance.isShowDamage || source != null && Combat2DTextComponent.TryAdd(message, type, state, source, isSmall))
            return;
        ShowCombat2DTip(message, type, start, direction, state, source, isSmall);
    }

    /// <summary>Which way a number flies: the same way as the blow, or if there is no attacker, behind the unit hit.</summary>
    public static CombatTextDirectionType GetAttackCombatTip(int attackerId, ModelDir ownDir)
    {
        bool left = GetTargetEntity(attackerId) is { } attacker ? attacker.entityInfo.modelDir == ModelDir.left : ownDir == ModelDir.right;
        return left ? CombatTextDirectionType.Left : CombatTextDirectionType.Right;
    }

    public static void ShowCombat2DTip(string message, CombatTextType type, Vector3 start, CombatTextDirectionType direction,
        CombatTextStateType state, object? source = null, bool isSmall = false) =>
        WorldText<Combat2DTextComponent>("txtCombat2DPrefab")?.PlayFloatText(message, start, type, state, direction, source, isSmall);

    /// <summary>Shows gains of attributes, one above the other.</summary>
    public static void Show2DAttributesSpriteTip(IReadOnlyList<AttributesFloatingText> texts, Vector3 start, Color color)
    {
        if (SetUpManger.instance.isLessEffect || texts.Count == 0) return;
        float aside = HalfWidth(texts.Max(text => text.Text.Length)), shelf = AreaManager.instance.ShelfTop;
        // Texts that start on the shelf stay below its upper edge: above it, the bar would hide them.
        if (start.Y < shelf) start.Y = Math.Min(start.Y, shelf - texts.Count * LineHeight - Rise);
        for (int i = 0; i < texts.Count; i++)
            WorldText<Combat2DSpriteTextComponent>("txt2DAttributesPrefab")?.PlayAttributesFloatText(texts, i,
                start + new Vector3(-aside, (i + 1) * LineHeight, 0), color);
    }

    /// <summary>Shows the name of a skill that a unit uses.</summary>
    public static void Show2DSkillSpriteTip(string message, Vector3 start, Color color, int skillId)
    {
        if (!SetUpManger.instance.isLessEffect)
            WorldText<Combat2DSpriteTextComponent>("txt2DSkillPrefab")?.PlaySkillFloatText(message, start, color, skillId);
    }

    /// <summary>Shows a word, such as a gain of coins, as a child of a node.</summary>
    public static void ShowTextSpriteTip(string message, Vector3 start, Color color, SceneObject parent) =>
        WorldText<PromptTextComponent>("promptWord", parent)?.PlayAttributesFloatText(message,
            start + new Vector3(-HalfWidth(message.Length), LineHeight, 0), color);

    /// <summary>A guess at half the width of this many characters.</summary>
    static float HalfWidth(int length) => ((length - 2) * 0.21f + 0.7f) * 0.5f;

    static T? WorldText<T>(string template, SceneObject? parent = null) where T : Component
    {
        var node = ResManager.Instance.LoadRes(ConstConfig.CommonPrefab + template, isPool: true);
        node?.SetParent(parent ?? GameManger.Instance.textNode);
        return node?.Get<T>();
    }
}
