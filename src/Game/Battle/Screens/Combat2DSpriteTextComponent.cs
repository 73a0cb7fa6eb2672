using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The name of a skill, or an attribute's gain, next to its picture.</summary>
public sealed class Combat2DSpriteTextComponent : RisingText, IBoardText
{
    /// <summary>Its <see cref="Weight"/>: it matters more than any number.</summary>
    const float Most = 100;

    /// <summary>How far it moves up if another text is in the way, a few times at most.</summary>
    const float Line = 0.42f;

    const int Lines = 4;

    /// <summary>The longer side of the picture.</summary>
    const float PictureSize = 0.54f;

    const float _skillOffsetX = 0.0788f;

    public WorldSprite? spriteRenderer;
    protected override WorldSprite? Picture => spriteRenderer;

    /// <summary>The gain that this text is one line of.</summary>
    IReadOnlyList<AttributesFloatingText>? gain;

    public RectF Place { get; private set; }
    public float Weight => IsFading ? 0 : Most;

    protected override void OnCreated()
    {
        base.OnCreated();
        WhileLive(() => IBoardText.Shown.Add(this), () => IBoardText.Shown.Remove(this));
    }

    /// <summary>Removes this line together with the others of its gain.</summary>
    void IBoardText.GiveWay()
    {
        if (gain == null) GiveWay();
        else
            foreach (var line in IBoardText.Shown.OfType<Combat2DSpriteTextComponent>())
                if (line.gain == gain) line.GiveWay();
    }

    void PlayWhereFree(string message, Vector3 from, Color color)
    {
        if (textInstance == null) return;
        textInstance.Text = message; // its width counts
        textInstance.Order = GameGlobalVar.wordSort;
        if (spriteRenderer != null) spriteRenderer.Order = GameGlobalVar.wordSort + 1;
        from.X = IBoardText.OnScreen(from.X, PictureSize, textInstance.PreferredWidth);
        float width = PictureSize + textInstance.PreferredWidth;
        // Texts over the shelf would move up behind the bar above it, and the lines of a gain would come apart. So both stay where they
        // are, and replace what they cover.
        int lines = from.Y < AreaManager.instance.ShelfTop || gain?.Count > 1 ? 0 : Lines;
        for (int i = 0; ; i++, from.Y += Line)
        {
            Place = new RectF(from.X - PictureSize, from.Y + endOffset - Line / 2, width, Line);
            if (i == lines || !IBoardText.Shown.Exists(other => other is Combat2DSpriteTextComponent && other.IsHiddenBy(this))) break;
        }
        Play(message, from, color);
        IBoardText.MakeRoom(this);
    }

    public void PlaySkillFloatText(string message, Vector3 start, Color color, int skillId)
    {
        if (Tables.skill.Get(skillId) is { } row) ShowPicture(ConstConfig.SkillIconRoot + row.skill_icon);
        if (textInstance == null) return;
        textInstance.Text = message;
        PlayWhereFree(message, start - new Vector3(textInstance.PreferredWidth / 2 + _skillOffsetX, 0, 0), color);
    }

    public void PlayAttributesFloatText(IReadOnlyList<AttributesFloatingText> texts, int line, Vector3 start, Color color)
    {
        gain = texts;
        var picture = texts[line].Attribute switch
        {
            AttributesType.atk => "common_icon_gjpiaozi",
            AttributesType.ap => "common_icon_fqpiaozi",
            AttributesType.atkSpeed => "common_icon_gspiaozi",
            AttributesType.maxHp => "common_icon_smpiaozi",
            _ => "",
        };
        if (picture.Length > 0) ShowPicture(ConstConfig.SkillIconCommonRoot + picture);
        PlayWhereFree(texts[line].Text, start, color);
    }

    void ShowPicture(string path)
    {
        if (spriteRenderer == null || ResManager.Instance.LoadSprite(path) is not { } sprite) return;
        (spriteRenderer.Sprite, spriteRenderer.Width, spriteRenderer.Height) = (sprite, null, null);
        var size = spriteRenderer.Rect.Size;
        size *= PictureSize / MathF.Max(size.X, size.Y);
        (spriteRenderer.Width, spriteRenderer.Height) = (size.X, size.Y);
    }
}
