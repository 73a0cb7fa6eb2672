namespace Starstack.Game;

/// <summary>Tells about a piece of gear of the fight: the word "fight-gear" of the templates.</summary>
public sealed class FireDowm : ScreenPart
{
    public void UpdaTeUI(EquipInfo piece)
    {
        var thing = piece.itemInfo;
        Find<ItemCell>("head/icon").Show(thing.id);
        SetText("head/nameText", GameHelp.GetItemName(thing.id));
        SetActive("head/Bigbg", piece.info != null);
        SetSprite("head/Bigbg", $"quality-tag-{thing.quality}");
        SetText("head/Bigbg/levelText", LangageContent.Level(thing.level));
        SetText("desText", piece.info is { } row ? SkillHelp.GetWeapenDes(piece.equipSkillIds, row).TrimEnd() : Text(thing.des_langId));
    }
}
