using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The door through which cats go home, over the buttons next to the shelf. It shows the coins for a carried cat.</summary>
public sealed class LevelHeroRecyclePannel : BasePannel
{
    const float Pop = 0.2f, Inviting = 1.08f;

    SceneObject zone = null!;
    bool isOver;

    protected override void OnCreated() => zone = FindGo("zone");

    public override void OnEnable()
    {
        isOver = false;
        zone.LocalScale = new Vector3(0.8f);
        Grow(1);
    }

    public override void OnDisable() => GameSound.PlaySound(SoundIds.DoorCloses);

    /// <summary>Whether a cat dropped here goes home.</summary>
    public bool Takes(Vector2 pointer) => zone.Box.Contains(pointer);

    /// <summary>Shows the coins that the cat on the finger would bring.</summary>
    /// <param name="refund">-1 for nothing.</param>
    public void UpdateHero(int refund, Vector2 pointer)
    {
        SetActive("zone/icon", refund != -1);
        SetText("zone/icon/txt2", $"x{refund}");
        if (Takes(pointer) == isOver) return;
        isOver = !isOver;
        Grow(isOver ? Inviting : 1);
    }

    void Grow(float scale)
    {
        zone.KillTweens();
        zone.ScaleTo(scale, Pop).Ease(Ease.OutBack).RealTime();
    }
}
