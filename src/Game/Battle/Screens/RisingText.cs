using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A word above the board: it appears while it rises, stands a moment, rises on while it fades, and goes back to the pool.</summary>
public abstract class RisingText : Component
{
    public WorldLabel? textInstance;

    /// <summary>The rise while it appears, and while it fades.</summary>
    public float endOffset = 0.5f, fadeOutDistance = 0.3f;
    public float fadeInTime = 0.5f, duration = 0.5f, standTme = 1, fadeDuration = 1;

    Vector3 start;
    float passed;

    /// <summary>What appears and fades with the text.</summary>
    protected virtual WorldSprite? Picture => null;

    protected bool IsFading => passed > duration + standTme;

    protected override void OnCreated() => textInstance ??= Object.Get<WorldLabel>();

    protected void Play(string message, Vector3 from, Color color)
    {
        if (textInstance == null) return;
        UIUtil.ResetTransform(Object, show: true);
        textInstance.Text = message;
        textInstance.Color = color;
        (start, passed) = (from, 0);
        Show();
    }

    protected override void OnFrame()
    {
        if (textInstance == null) return;
        passed += (float)Object.Stage.Clock.Delta;
        Show();
    }

    void Show()
    {
        float fades = Math.Clamp((passed - duration - standTme) / fadeDuration, 0, 1);
        Object.Position = start + new Vector3(0, endOffset * Math.Min(passed / duration, 1) + fadeOutDistance * fades, 0);
        float alpha = Math.Min(passed / fadeInTime, 1) * (1 - Ease.OutQuad(fades));
        textInstance!.Color = textInstance.Color.Fade(alpha);
        if (Picture is { } picture) picture.Color = picture.Color.Fade(alpha);
        if (fades >= 1) PoolManager.Instance.ReleaseGo(Object);
    }
}

/// <summary>A plain word, such as a gain of coins.</summary>
public sealed class PromptTextComponent : RisingText
{
    public void PlayAttributesFloatText(string message, Vector3 start, Color color) => Play(message, start, color);
}

/// <summary>The name of a skill, or an attribute's gain, behind its picture.</summary>
public sealed class Combat2DSpriteTextComponent : RisingText, IBoardText
{
    /// <summary>It tells more than any number.</summary>
    const float Most = 100;

    /// <summary>Where others can be read already, it goes up by a line, so many times at most.</summary>
    const float Line = 0.42f;

    const int Lines = 4;

    /// <summary>The longer side of the picture.</summary>
    const float PictureSize = 0.54f;

    const float _skillOffsetX = 0.0788f;

    public WorldSprite? spriteRenderer;
    protected override WorldSprite? Picture => spriteRenderer;

    public RectF Place { get; private set; }
    public float Weight => IsFading ? 0 : Most;

    protected override void OnCreated()
    {
        base.OnCreated();
        WhileLive(() => IBoardText.Shown.Add(this), () => IBoardText.Shown.Remove(this));
    }

    public void GiveWay() { }

    void PlayWhereFree(string message, Vector3 from, Color color)
    {
        if (textInstance == null) return;
        textInstance.Text = message;
        float width = PictureSize + textInstance.PreferredWidth;
        for (int i = 0; ; i++, from.Y += Line)
        {
            Place = new RectF(from.X - PictureSize, from.Y + endOffset - Line / 2, width, Line);
            if (i == Lines || !IBoardText.Shown.Exists(other => other is Combat2DSpriteTextComponent && other.IsHiddenBy(this))) break;
        }
        IBoardText.MakeRoom(this);
        Play(message, from, color);
    }

    public void PlaySkillFloatText(string message, Vector3 start, Color color, int skillId)
    {
        if (Tables.skill.Get(skillId) is { } row) ShowPicture(ConstConfig.SkillIconRoot + row.skill_icon);
        if (textInstance == null) return;
        textInstance.Text = message;
        PlayWhereFree(message, start - new Vector3(textInstance.PreferredWidth / 2 + _skillOffsetX, 0, 0), color);
    }

    public void PlayAttributesFloatText(string message, Vector3 start, Color color, AttributesType attribute)
    {
        var picture = attribute switch
        {
            AttributesType.atk => "common_icon_gjpiaozi",
            AttributesType.ap => "common_icon_fqpiaozi",
            AttributesType.atkSpeed => "common_icon_gspiaozi",
            AttributesType.maxHp => "common_icon_smpiaozi",
            _ => "",
        };
        if (picture.Length > 0) ShowPicture(ConstConfig.SkillIconCommonRoot + picture);
        PlayWhereFree(message, start, color);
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
