using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A character speaks: the part that stories and lessons have in common, below the node "plot/plotParent".</summary>
sealed class StoryLine(BasePannel pannel)
{
    const string Root = "plot/plotParent/";

    /// <summary>How wide a figure may be, and how far its back may reach behind its place: bosses are large.</summary>
    const float Widest = 850, Behind = 300;

    readonly Label text = pannel.FindTextMeshPro(Root + "txtPlot");
    readonly (int Location, Group Frame, Label Name, SceneObject Place)[] sides = [Side(pannel, 1, "Left"), Side(pannel, 2, "Right")];
    SceneObject? speaker;
    double shownAt;

    static (int, Group, Label, SceneObject) Side(BasePannel pannel, int location, string side) => (location,
        pannel.FindCanvasGroup($"{Root}img{side}"), pannel.FindTextMeshPro($"{Root}img{side}/txt{side}Name"),
        pannel.FindGo($"{Root}img{side}/heroRoot"));

    /// <summary>Notes that words have come into view.</summary>
    public void Appear() => shownAt = Stage.Current.Clock.RealTime;

    /// <summary>Takes a press only if players could see the words before it: otherwise it was meant for what was there before.</summary>
    public Action OnceNoticed(Action goOn) => () =>
    {
        if (Stage.Current.Clock.RealTime - Stage.Current.Input.SinceLastPress >= shownAt + Attention.Noticing) goOn();
    };

    public void Show(plot_content line)
    {
        Appear();
        GameHelp.HideChangeTips();
        Release();
        text.Text = Text(line.des_langId);
        foreach (var (location, frame, name, place) in sides)
        {
            UIUtils.SetAlpha(frame, location == line.location);
            if (location != line.location) continue;
            name.Text = Text(line.rolename_langId);
            speaker = GameHelp.LoadUISpineObj(ConstConfig.UISpineRoot + line.res_role);
            if (speaker != null) PlaceSpeaker(speaker, place);
        }
    }

    static void PlaceSpeaker(SceneObject speaker, SceneObject place)
    {
        var figure = speaker.Get<ScreenSkeleton>()!.Skeleton;
        figure.Play("idle", true);
        float scale = Math.Min(GameGlobalVar.spineUiScale, Widest / figure.Bounds.Width);
        speaker.SetParent(place);
        speaker.LocalScale = new Vector3(scale, scale, 1);
        speaker.LocalPosition = new Vector3(Math.Min(0, Behind - figure.Bounds.Right * scale), 0, 0);
    }

    public void Release()
    {
        speaker?.Destroy();
        speaker = null;
    }
}
