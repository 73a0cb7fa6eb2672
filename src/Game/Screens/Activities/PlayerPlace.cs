namespace Starstack.Game;

/// <summary>Base of a player's place on a list. The first three have medals, and a tap opens the player's card.</summary>
public abstract class PlayerPlace : ScreenPart
{
    const int Medals = 3;

    long roleId;

    protected override void OnCreated() => Press(() => OnOpenPlayerInfoClick(roleId));

    protected virtual void OnOpenPlayerInfoClick(long role) => PlayerInfoPanel.OpenFor(role);

    protected void Show(int place, long role, int face, string name)
    {
        roleId = role;
        bool medal = place <= Medals;
        SetActive("medal", medal);
        SetActive("first", medal);
        SetActive("place", !medal);
        if (medal) SetSprite("medal", $"icons/medal-{place}");
        SetText(medal ? "first" : "place", $"{place}");
        Find<AvatarCell>("heroIcon").Show(face);
        SetText("txtName", name);
    }
}
