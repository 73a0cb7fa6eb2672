using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The player's hand on a piece of gear.</summary>
public sealed class EquipDragLogic : Hand<EquipNode>
{
    static GameEquipManager Gear => GameEquipManager.instance;

    protected override SceneObject? NodeOf(EquipNode piece) => piece.Object.Alive() ? piece.Object : null;
    protected override bool IsFree(EquipNode piece) => !piece.isCombineing;
    protected override bool HasMatch(EquipNode piece) => Gear.HasMatch(piece);

    protected override void OnPressed(EquipNode piece) => Gear.ShowSameTypeCombineTips(piece, true);
    protected override void OnDoublePressed(EquipNode piece) => Gear.TwoClickAutoCombine(piece);

    protected override void ShowDetails(EquipNode piece)
    {
        GameSound.PlaySound(SoundIds.Back);
        GameUIManager.Open(UIModule.WeapenAllTipsPannel, piece.equipInfo);
    }

    protected override void Lift(EquipNode piece) => piece.Lift();

    protected override void OnCarried(EquipNode piece, Vector2 pointer) =>
        AreaManager.instance.ShowLandSelectTips(CatBelow(piece)?.entityInfo.landId ?? LandBelow(piece), true);

    protected override void OnLetGo(EquipNode piece)
    {
        Gear.ShowSameTypeCombineTips(piece, false);
        AreaManager.instance.ShowLandSelectTips(-1, false);
    }

    protected override void Drop(EquipNode piece, Vector2 pointer)
    {
        if (CatBelow(piece) is { } cat) Gear.OnGive(piece, cat);
        else Gear.OnCombineEquip(piece, LandBelow(piece));
    }

    protected override void GoHome(EquipNode piece)
    {
        if (piece.Object.Alive()) piece.GoHome();
    }

    static int LandBelow(EquipNode piece) => GameHelp.GetFindLandId(piece.Object.Position);

    /// <summary>The cat that would get the piece: the one whose figure it hangs over, or else the one on the tile.</summary>
    static Entity? CatBelow(EquipNode piece) =>
        GameHelp.GetTargetEntity(Physic.RayCast(piece.Object.Position, 1 << ObjectLayers.Units, default, 0)?.Get<EntityNodeInfo>()?.id
            ?? -1)
            is { entityInfo.type: ObjectType.hero } cat ? cat : Fight.Current.Cats.GetByLandIdCat(LandBelow(piece));
}
