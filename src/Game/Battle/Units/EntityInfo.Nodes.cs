using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The scene objects of a unit. Those of the figure exist only while it has one.</summary>
public sealed partial class EntityInfo
{
    /// <summary>The unit's own object, which stands on its tile.</summary>
    public SceneObject? entityGo;

    /// <summary>Carries the figure; its scale is the unit's.</summary>
    public SceneObject? roleNode;
    public SceneObject? roleSpineGo;
    public WorldSkeleton? modelRender;

    public BarNode? barNode;
    public WornGear? equipNode;
    public SceneObject? dieNode, starGo, damageValueNode, defenseNode, upLvlGo, linkEffectGoNode;

    /// <summary>Shows developers which buffs it has.</summary>
    public SceneObject? testBuffNode;

    // Places on the figure: where attacks start and land, over its head, and where buffs show: at its middle, top and feet
    public SceneObject? spineGoAtkNode, spineGoHitNode, spineGoSkillNode1, bloodBar, spineGoBuffNode1, spineGoBuffNode2, spineGoBuffNode3;

    /// <summary>Shows the unit's attacks.</summary>
    public GameFightEffect? fightEffect;
}
