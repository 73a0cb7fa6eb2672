using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Somebody says something: the part that stories and lessons show alike, below the node "plot/plotParent".</summary>
sealed class StoryLine(BasePannel pannel)
{
    const string Root = "plot/plotParent/";

    readonly Label text = pannel.FindTextMeshPro(Root + "txtPlot")!;
    readonly (int Location, Group Frame, Label Name, SceneObject Place)[] sides = [Side(pannel, 1, "Left"), Side(pannel, 2, "Right")];
    SceneObject? speaker;

    static (int, Group, Label, SceneObject) Side(BasePannel pannel, int location, string side) => (location,
        pannel.FindCanvasGroup($"{Root}img{side}")!, pannel.FindTextMeshPro($"{Root}img{side}/txt{side}Name")!, pannel.FindGo($"{Root}img{side}/heroRoot")!);

    public void Show(plot_content line)
    {
        Release();
        text.Text = LangageContent.GetLangage(line.des_langId);
        foreach (var (location, frame, name, place) in sides)
        {
            UIUtil.SetAlpha(frame, location == line.location);
            if (location != line.location) continue;
            name.Text = LangageContent.GetLangage(line.rolename_langId);
            speaker = GameHelp.LoadUISpineObj(ConstConfig.UISpineRoot + line.res_role);
            if (speaker == null) continue;
            speaker.SetParent(place);
            speaker.LocalPosition = Vector3.Zero;
            speaker.LocalScale = new Vector3(GameGlobalVar.instance.spineUiScale, GameGlobalVar.instance.spineUiScale, 1);
            speaker.Get<ScreenSkeleton>()!.Skeleton.Play("idle", true);
        }
    }

    public void Release()
    {
        speaker?.Destroy();
        speaker = null;
    }
}
