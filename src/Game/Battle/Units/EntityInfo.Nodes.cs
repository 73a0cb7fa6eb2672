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

    // Places on the figure: where its normal attacks start, where blows land on it, where its skill starts, and over its head;
    // then its middle, top and feet, where buffs show
    public SceneObject? spineGoAtkNode, spineGoHitNode, spineGoSkillNode1, bloodBar, spineGoBuffNode1, spineGoBuffNode2, spineGoBuffNode3;

    /// <summary>Shows the unit's attacks.</summary>
    public GameFightEffect? fightEffect;
}
