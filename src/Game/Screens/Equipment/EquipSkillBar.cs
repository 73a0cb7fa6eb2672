using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One of the extra lines of a piece. Lines that only better pieces have are grey and locked.</summary>
public sealed class EquipSkillBar : ScreenPart
{
    /// <summary>The first of the texts that number the lines.</summary>
    public const int FirstName = 3086;

    /// <summary>The colour of pieces that have no lines.</summary>
    const int Grey = 1;

    static readonly Color Locked = Color.Parse("#9b8a7a");

    public void UpdateUI(int number, equipment_skill line, bool isUnlock)
    {
        SetSprite("tag", ConstConfig.DynamicImage + quality_res.Get(isUnlock ? line.quality : Grey)?.equipment_skill_rhombus);
        Say("tag/txtSkill", FirstName + number);
        var (name, value) = GearGain.Of(line);
        Write("txtAttribute", name, isUnlock ? Inks.Brown : Locked);
        Write("end/txtAttributeValue", value, isUnlock ? Inks.Green : Locked);
        SetActive("end/imgLock", !isUnlock);
    }

    void Write(string path, string text, Color color)
    {
        var label = FindTextMeshPro(path);
        (label.Text, label.Color) = (text, color);
    }
}
