using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>All profile pictures. A tap on one the player owns selects it.</summary>
public sealed class ChangeHeroIconPanel : BasePannel
{
    UICircularScrollView list = null!;
    List<int> AllIDList = [];

    static NetRoleBaseInfo Role => Player.roleInfo;
    static List<int> New => Player.isNewChangeIconData;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("ScrollView");
        list.Init<HeroIcon>((icon, i) =>
        {
            int id = AllIDList[i];
            icon.Chosen = Choose;
            icon.Show(id, Role.head_id_list.Contains(id), Role.head_id == id, New.Contains(id));
        });
        Press("bgBlack", OnClose);
        Press("closeBtn", OnClose);
    }

    public override void OnEnable()
    {
        AllIDList = [.. profile_photo.All.OrderBy(photo => !Role.head_id_list.Contains(photo.id)).ThenBy(photo => photo.sort)
            .Select(photo => photo.id)];
        list.ResetContentRect();
        list.ShowList(AllIDList.Count);
        ShowChosen();
    }

    /// <summary>Marks all as seen.</summary>
    public override void OnDisable()
    {
        New.Clear();
        Player.SaveHeroIconNewIconData();
    }

    /// <summary>Shows the picture at once, and tells the server.</summary>
    void Choose(int id)
    {
        Role.head_id = id;
        list.UpdateList();
        ShowChosen();
        EventName.ChangeHeroIconPanel.Raise();
        Net.ChangeHeroIcon(id);
    }

    /// <summary>Shows the chosen cat on the ribbon; other pictures have no figure.</summary>
    void ShowChosen()
    {
        var figure = Find<ScreenSkeleton>("ribbonSeat/chosen");
        var hero = cat.Get(Role.head_id);
        figure.Object.Active = hero != null;
        if (hero != null) HeroFigures.Show(figure, hero.id);
    }
}
