using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A door, or a box, with its name. The one in the middle is larger and brighter than its neighbours.</summary>
public sealed class CallHeroBoxItem : ScreenPart
{
    const float Apart = 504, Aside = 0.862f;
    static readonly Color Dusk = Color.Parse("#c9bfe6");

    public recruit_type Door { get; private set; } = null!;

    /// <summary>Called when the door is tapped.</summary>
    public Action? Tapped { get; set; }

    Image Picture => FindImage("baoXIangImage");

    protected override void OnCreated() => Press("baoXIangImage", () => Tapped?.Invoke());

    public void UpdateUI(recruit_type door)
    {
        Door = door;
        Say("plate/baoxiangText", int.Parse(door.type_name_id));
        UIUtils.SetSprite(Picture, door.paging_res);
    }

    public bool RedDot { set => SetActive("plate/tipBtn", value); }

    /// <summary>Puts the door this many places right of the middle.</summary>
    public void Stand(float offset)
    {
        StopTweens();
        Box.Anchored = Box.Anchored with { X = Apart * offset };
        Object.LocalScale = new Vector3(ScaleAt(offset));
        Picture.Color = ColorAt(offset);
    }

    /// <summary>Makes the door glide to its place, or out at one side and in again at the other.</summary>
    /// <param name="way">How many places all doors move to the right; negative to the left.</param>
    public void Glide(float offset, float way, double seconds)
    {
        float from = Box.Anchored.X / Apart;
        if (MathF.Abs(from + way - offset) < 0.5f) Go(offset, seconds, Ease.InOutSine);
        else
            Go(from + way, seconds / 2, Ease.InQuad).OnDone(() =>
            {
                Stand(offset - way);
                Go(offset, seconds / 2, Ease.OutQuad);
            });
    }

    Tween Go(float offset, double seconds, Func<float, float> ease)
    {
        StopTweens();
        Object.ScaleTo(ScaleAt(offset), seconds).Ease(ease);
        Picture.ColorTo(ColorAt(offset), seconds);
        return Object.AnchorToX(Apart * offset, seconds).Ease(ease);
    }

    void StopTweens()
    {
        Object.KillTweens();
        Picture.KillTweens();
    }

    /// <summary>Shakes the door with a knocking sound.</summary>
    public void Knock()
    {
        GameSound.PlaySound(SoundIds.Knock);
        Picture.Object.Punch(new Vector3(12, 0, 0), 0.3, 4);
    }

    static float ScaleAt(float offset) => offset == 0 ? 1 : Aside;
    static Color ColorAt(float offset) => offset == 0 ? Color.White : Dusk;
}
