using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Deals cards at the press of a button, one to each of its node's children, and turns them over one by one.</summary>
public sealed class TestScorool : Component
{
    readonly List<SceneObject> cards = [];

    /// <summary>Seconds: for a card's flight and its flip, before each flight, before the first flip, after each flip.</summary>
    public float flyDuration = 0.25f, flipDuration = 0.25f, delayBetweenCards = 0.1f, delayBeforeFlip = 1, flipDelayBetweenCards = 0.3f;

    public Button? startButton;

    /// <summary>The template of all cards, their parent node, and where they lie at first.</summary>
    public SceneObject? cardPrefab, cardsParent, startPoint;

    protected override void OnStarted()
    {
        startButton?.Clicked.Add(FlyAllCards);
        CreateCards();
    }

    public void CreateCards()
    {
        if (cardPrefab == null || startPoint == null) return;
        foreach (var _ in Object.Children)
        {
            var card = cardPrefab.Copy(cardsParent);
            card.LocalScale = Vector3.One;
            card.Box.Anchored = startPoint.Box.Anchored;
            cards.Add(card);
        }
    }

    public void FlyAllCards()
    {
        var deal = NewSequence();
        for (int i = 0; i < cards.Count; i++)
        {
            cards[i].Active = true;
            deal.Wait(delayBetweenCards).Append(cards[i].AnchorTo(Object.Children[i].Box.Anchored, flyDuration).Ease(Ease.Linear));
        }
        deal.Wait(delayBeforeFlip).Call(FlipCardsSequentially);
    }

    public void FlipCardsSequentially()
    {
        var flips = NewSequence();
        foreach (var card in cards)
            flips.Append(card.ScaleToX(0, flipDuration / 2).Ease(Ease.Linear)).Call(() => card.Get<Image>()!.Color = Color.Parse("#ff0000"))
                .Append(card.ScaleToX(1, flipDuration / 2).Ease(Ease.Linear)).Wait(flipDelayBetweenCards);
        flips.Call(() => Object.Stage.Log.Info("所有卡牌翻转完成！"));
    }

    /// <summary>Replaces a sequence that may still be running.</summary>
    Sequence NewSequence()
    {
        this.KillTweens();
        return Object.Stage.Tweens.Sequence(this);
    }
}
