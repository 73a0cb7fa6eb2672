using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Lists what each piece could be fed with. No screen opens it: the workshop itself proposes what to use up.</summary>
public sealed class BatchEquipmentSynthesisPanel : BasePannel<List<EquipmentMaterial>>
{
    UICircularScrollView list = null!;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("Root/equipScroll");
        list.Init<BatchEquipmentMaterialItem>((row, i) => row.UpdateUI(Data[i]));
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
        FindGo("materialList/Viewport/Content")
            .ShowCells<GearCell, EquipmentObj>(material.SupplementaryEquipmentObjList, (cell, fed) => cell.Show(fed.id, fed.lv, wearer: 0));
        SetActive("scrolls", material.Scrolls > 0);
        Find<ItemCell>("scrolls").Show(EquipmentPieces.Scroll(TableSet.Current, piece.id).Id, material.Scrolls);
    }
}
