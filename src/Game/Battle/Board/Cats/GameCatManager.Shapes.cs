using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Cats that come during a fight.</summary>
public sealed partial class GameCatManager
{
    public Entity? DynamicAddCat(int landId, int catId, int starLv, ModelDir dir, int originalId)
    {
        if (cat.Get(catId) is not { } row) return null;
        var unit = new CatEntity(row, starLv, originalId);
        unit.entityInfo.isDynamic = true;
        AddEntity(unit);
        unit.createModelRes(landId, AreaManager.instance.getLandAreaTile(landId)?.areaType ?? CombineAreaType.Ready, dir, isShowAni: false);
        OnRunFight(unit);
        return unit;
    }
}
