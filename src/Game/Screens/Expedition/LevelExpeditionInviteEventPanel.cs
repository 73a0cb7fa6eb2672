using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Rock, paper, claws against the gambler. The server decides who wins, and the gambler then shows the matching paw. The
/// rewards are announced when the screen closes.
/// </summary>
public sealed class LevelExpeditionInviteEventPanel : BasePannel
{
    /// <summary>Each beats the next, and the last the first.</summary>
    enum Paw { Rock, Scissors, Paper }

    const int Win = 1, Draw = 2, Won = 7146, Lost = 7147, Drawn = 7148;
    const float Up = 100, Large = 1.2f;
    const double Swing = 0.3, Stays = 2;

    static readonly Vector2 TowardsTheMiddle = new(60, 86);
    static readonly Paw[] paws = Enum.GetValues<Paw>();

    Paw mine;
    bool isChosen;
    InviteEvent? outcome;
    (SceneObject Node, Vector2 Home) own, other;

    protected override void OnCreated()
    {
        (own, other) = (Place("Root/own"), Place("Root/other"));
        foreach (var paw in paws) Press($"Root/btn{paw}", () => Pick(paw));
        Hear(EventName.ExpeditionSpecialEventChange, Play);
        // Back on the walk, the gambler asks again.
        HearRefused<ExpeditionHandleEvent>(_ => OnClose());

        (SceneObject, Vector2) Place(string path) => (FindGo(path), FindRectTransform(path).Anchored);
    }

    public override void OnEnable()
    {
        outcome = null;
        foreach (var paw in paws) SetActive($"Root/btn{paw}/chosen", false);
        foreach (var part in (string[])["Root/scene/mask/rays", "Root/result"]) SetActive(part, false);
        SetActive("Root/says", true);
        foreach (var (node, home) in (ReadOnlySpan<(SceneObject, Vector2)>)[own, other]) node.Box.Anchored = home;
        Show(own.Node, Paw.Rock, 1);
        Show(other.Node, Paw.Rock, 1);
        isChosen = false;
    }

    void Pick(Paw paw)
    {
        if (isChosen) return;
        (isChosen, mine) = (true, paw);
        foreach (var each in paws) SetActive($"Root/btn{each}/chosen", each == paw);
        LevelExpeditionManage.instance.Answer(Expeditions.Yes);
    }

    /// <summary>Swings both paws twice, then shows the outcome.</summary>
    void Play(InviteEvent result)
    {
        outcome = result;
        SetActive("Root/says", false);
        var swings = Object.Stage.Tweens.Sequence(Object);
        for (int i = 0; i < 2; i++)
            foreach (float y in (float[])[Up, -Up, 0])
                swings.Append(own.Node.AnchorToY(own.Home.Y + y, Swing)).Join(other.Node.AnchorToY(other.Home.Y + y, Swing));
        swings.Call(ShowOutcome).Wait(Stays).Call(OnClose).RealTime();
    }

    void ShowOutcome()
    {
        bool won = outcome!.Type == Win, drawn = outcome.Type == Draw;
        int offset = drawn ? 0 : won ? 1 : 2;
        Show(own.Node, mine, won ? Large : 1);
        Show(other.Node, paws[((int)mine + offset) % paws.Length], won ? 1 : Large);
        (won ? own : other).Node.Box.Anchored += won ? TowardsTheMiddle : TowardsTheMiddle * new Vector2(-1, 1);
        SetActive("Root/scene/mask/rays", won);
        SetSprite("Root/result/banner", drawn ? "banner-grey" : won ? "banner-gold" : "banner-red");
        Say("Root/result/text", drawn ? Drawn : won ? Won : Lost);
        SetActive("Root/result", true);
        FindGo("Root/result").LocalScale = default;
        FindGo("Root/result").ScaleTo(1, 0.4).Ease(Ease.Linear).RealTime();
        GameSound.PlaySound(won ? SoundIds.Reward : SoundIds.WindowCloses);
    }

    /// <summary>Shows a paw. The picture of claws faces the other way, so it is mirrored.</summary>
    static void Show(SceneObject node, Paw paw, float size)
    {
        var image = node.GetInChildren<Image>()!;
        UIUtils.SetSprite(image, $"paw-{paw.ToString().ToLowerInvariant()}");
        image.Object.LocalScale = new(paw == Paw.Scissors ? -1 : 1, 1, 1);
        node.LocalScale = new(MathF.CopySign(size, node.LocalScale.X), size, 1);
    }

    public override void OnDisable()
    {
        Object.KillTweens();
        // Without an outcome the gambler's question is still open.
        if (outcome != null) EventName.ExpeditionHandleEvent.Raise(outcome.Rewards);
    }
}
