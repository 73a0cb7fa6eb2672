using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The table: the piece, what it becomes, and how much it has been fed.</summary>
public sealed partial class HeroEquipmentWorkshopPanel
{
    GearMeal? meal;

    /// <summary>The piece as it was before it was fed.</summary>
    EquipmentObj? lastEquipmentObj;

    /// <summary>Puts a piece on the table, with the best choice of food for it.</summary>
    void PutOnTable(EquipmentObj? piece)
    {
        meal = piece == null ? null : new GearMeal(piece);
        ShowRows();
        if (meal != null && Proposal is { } proposal) meal.Fill(proposal, []);
        ShowTable();
    }

    EquipmentMaterial? Proposal => EquipmentHelp.GetOneEquipmentMaterials(meal!.Target, rows.Where(food => food.uid != 0));

    void ShowTable()
    {
        bool canImprove = meal is { Result: > 0 };
        SetActive("target/worn", meal != null);
        if (meal != null) Find<GearCell>("target/worn/piece").Show(meal.Target.id, meal.Target.lv, meal.Target.hero_id);
        SetActive("result/worn", canImprove);
        SetActive("newLine", false);
        SetActive("feeding", canImprove);
        SetActive("buttons", meal == null ? hero == 0 : canImprove);
        SetActive("txtTip", !canImprove);
        Say("txtTip", meal != null ? VeryBest : hero == 0 ? ChooseFirst : WearFirst);
        list.UpdateList();
        FindButton("buttons/btnSynthetic").Interactable = true;
        // Without a piece the price isn't known.
        var price = (equipment_synthesis.Get(meal?.Target.id ?? 0) ?? equipment_synthesis.All[0]).item_consume.Items().Take(1);
        FindGo("buttons/btnSynthetic/money").ShowCells<CostCell, itemInfo>(price, (cell, cost) => cell.Show(cost, isKnown: meal != null));
        if (!canImprove) return;

        Find<GearCell>("result/worn/piece").Show(meal!.Result, meal.Target.lv, wearer: 0);
        Find<SynthesisEquipmentAttributeItem>("newLine").UpdateUI(meal.Result, item.Get(meal.Target.id)?.quality ?? 0);
        FindImage("feeding/synthesisProgress/fill").FillAmount = Math.Min(1, meal.Experience / (float)meal.Need);
        SetText("feeding/synthesisProgress/text", $"{meal.Experience}/{meal.Need}");
        var back = meal.Back;
        SetActive("feeding/refund", back != null);
        if (back != null)
        {
            SetIcon("feeding/refund/imgRefundMaterials", back.id);
            SetText("feeding/refund/txtRefundMaterialsNum", $"{back.num}");
        }
        var after = GearGain.Of(meal.Result, meal.Target.lv);
        FindGo("feeding/changes").ShowCells<HeroUpAttributeItem, GearGain>(GearGain.Of(meal.Target.id, meal.Target.lv),
            (row, gain) =>
                row.UpdateUI((AttributesType)gain.Attribute, gain.Text, after.Find(better => better.Attribute == gain.Attribute).Text));
    }

    /// <summary>Feeds this to the piece, or takes it back.</summary>
    void Feed(EquipmentObj food)
    {
        if (meal!.Has(food)) meal.Remove(food);
        else if (meal.IsEnough)
        {
            GameHelp.ShowTip(IsEnough);
            return;
        }
        else meal.Add(food);
        ShowTable();
    }

    void FillIn()
    {
        if (meal == null) GameHelp.ShowTip(ChooseFirst);
        else
        {
            if (!meal.Fill(Proposal, rows)) GameHelp.ShowTip(TooLittle);
            ShowTable();
        }
    }

    void Combine()
    {
        if (meal == null) GameHelp.ShowTip(PutSomethingIn);
        else if (meal.Obstacle is { } obstacle) GameHelp.ShowTip(obstacle);
        else
        {
            FindButton("buttons/btnSynthetic").Interactable = false;
            lastEquipmentObj = meal.Target.Copy();
            Net.SendEquipmentSynthesis([meal.Target.uid, .. meal.Pieces.Select(piece => piece.uid)], meal.Scrolls);
        }
    }

    /// <summary>
    /// Shows the better piece, and keeps it on the table to be improved further. The push with its new state has already arrived.
    /// </summary>
    void OnCombined()
    {
        if (lastEquipmentObj == null || Player.Piece(lastEquipmentObj.uid) is not { } nextEquipmentObj) return;
        GameUIManager.Open(UIModule.EquipmentSynthesizeSuccessPanel,
            new EquipmentSynthesizeSuccessPanel.OpenData(lastEquipmentObj, nextEquipmentObj));
        PutOnTable(nextEquipmentObj);
        // The wearer needn't be the hero in focus: players also come here from their bag.
        Town.OpenFireText(FireTextPanel.Foot, nextEquipmentObj.hero_id);
    }
}
