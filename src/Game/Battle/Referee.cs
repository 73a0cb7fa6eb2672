using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Decides a fight. Levels, the arena and the walk have referees of their own; this one only watches, as at home and in
/// show rooms.
/// </summary>
public class Referee
{
    /// <summary>Whether the round in play is the last one.</summary>
    public virtual bool CheckEndRound() => false;

    /// <summary>Whether anybody may still join in: not when the fight is decided, though one still sees the board.</summary>
    public virtual bool IsOpen => true;

    /// <summary>How strong a hero of the other side is, before stars and buffs; asked in matches alone.</summary>
    public virtual HeroAttributes StrengthOf(int hero) => AttributeManager.Of(hero);

    /// <summary>What the fight adds to a cat's blows, as a part of them.</summary>
    public virtual float AddedDamage(Entity cat) => 0;

    /// <summary>Hears how many cats are left.</summary>
    /// <param name="isCheck">Whether that may decide the round.</param>
    public virtual void UpdateLiveCatNum(int count, bool isCheck) { }

    /// <inheritdoc cref="UpdateLiveCatNum"/>
    public virtual void UpdateLiveMonsterNum(int count, bool isCheck) { }

    /// <summary>The player leaves the fight: it is lost, however it stands.</summary>
    public virtual void GiveUp() { }

    /// <summary>A round's monsters set out.</summary>
    public virtual void OnStartFight() { }

    /// <summary>A fighting cat has all the mana that it can have.</summary>
    public virtual void OnManaFull(Entity cat) { }

    /// <summary>The player's cats or their gear have changed, not only in the present fight.</summary>
    public virtual void OnBoardChange() { }

    /// <summary>Whether units show their health now.</summary>
    public virtual bool ShowsBars => true;

    /// <summary>Whether the player may move his cats now; those who fight on the upright board stay where they are in any case.</summary>
    public virtual bool LetsMoveCats => true;

    /// <summary>Whether a cat may be put on a tile.</summary>
    public virtual bool TakesCats(int landId) => true;

    /// <summary>The player has put a cat on another tile. Who stood there has taken its place.</summary>
    public virtual void OnCatMoved(int from, int to) => OnBoardChange();

    /// <summary>A monster has fallen: what it drops, and what it counts.</summary>
    public virtual void OnMonsterFell(Entity monster) { }
}
