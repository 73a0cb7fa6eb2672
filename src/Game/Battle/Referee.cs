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

    /// <summary>Whether units may still join. Not once the fight is decided, though the board still shows.</summary>
    public virtual bool IsOpen => true;

    /// <summary>How strong a hero of the other side is, before stars and buffs; only asked in matches.</summary>
    public virtual HeroAttributes StrengthOf(int hero) => AttributeManager.Of(hero);

    /// <summary>What the fight adds to a cat's damage, as a fraction of it.</summary>
    public virtual float AddedDamage(Entity cat) => 0;

    /// <summary>Called with the number of cats, or of monsters, that are left.</summary>
    /// <param name="isCheck">Whether that may decide the round.</param>
    public virtual void UpdateLiveCatNum(int count, bool isCheck) { }

    /// <inheritdoc cref="UpdateLiveCatNum"/>
    public virtual void UpdateLiveMonsterNum(int count, bool isCheck) { }

    /// <summary>Called when the player leaves the fight. Levels and matches are lost unless already won, a walk can go on.</summary>
    public virtual void GiveUp() { }

    /// <summary>Called when both sides have set out.</summary>
    public virtual void OnStartFight() { }

    /// <summary>Called when a fighting cat has full mana.</summary>
    public virtual void OnManaFull(Entity cat) { }

    /// <summary>Called after a lasting change to the player's cats or their gear.</summary>
    public virtual void OnBoardChange() { }

    /// <summary>Whether units show their health now.</summary>
    public virtual bool ShowsBars => true;

    /// <summary>Whether the player may move cats now. Cats fighting on the upright board can never be moved.</summary>
    public virtual bool LetsMoveCats => true;

    /// <summary>Whether a cat may be put on a tile.</summary>
    public virtual bool TakesCats(int landId) => true;

    /// <summary>Called when the player has moved a cat to another tile. If a cat was there, the two have swapped tiles.</summary>
    public virtual void OnCatMoved(int from, int to) => OnBoardChange();

    /// <summary>Counts a fallen monster, and drops what it carries.</summary>
    public virtual void OnMonsterFell(Entity monster) { }
}
