using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Lists what pieces could be fed with, one after the other. No other screen opens it: the workshop proposes the same for the piece on its table.</summary>
public sealed class BatchEquipmentSynthesisPanel : BasePannel<List<EquipmentMaterial>>
{
    UICircularScrollView list = null!;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("Root/equipScroll");
        list.Init((row, number) => row.Get<BatchEquipmentMaterialItem>()!.UpdateUI(Data[number - 1]));
        Press("btnClose", OnClose);
    }

    public override void OnEnable()
    {
        list.ResetContentRect();
        list.ShowList(Data.Count);
    }
}

/// <summary>A piece, what it becomes, and what that takes.</summary>
public sealed class BatchEquipmentMaterialItem : ScreenPart
{
    public void UpdateUI(EquipmentMaterial material)
    {
        var piece = material.EquipmentBaseMaterial;
        Find<GearCell>("equipmentMaterialItem").Show(piece.id, piece.lv, wearer: 0);
        Find<GearCell>("equipmentMaterialItem2").Show(equipment_synthesis.Get(piece.id)?.equip_finish ?? 0, piece.lv, wearer: 0);
        IEnumerable<(int Id, int Level, int Count)> food = [.. material.SupplementaryEquipmentObjList.Select(fed => (fed.id, fed.lv, 0)), .. material.ItemInfoList.Select(items => (items.id, 0, items.num))];
        FindGo("materialList/Viewport/Content").ShowCells<GearCell, (int Id, int Level, int Count)>(food, (cell, fed) =>
        {
            cell.Show(fed.Id, fed.Level, wearer: 0);
            cell.Count = fed.Count == 0 ? null : fed.Count.ToFormattedString();
        });
    }
}
