using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The picture behind the home screen: the chosen chapter, and the line-up's cats on its island.</summary>
public sealed class SceneBg : Component
{
    /// <summary>Seconds until it darkens, how long before the darkest moment the picture changes, and how long it stays dark.</summary>
    const float Wait = 0.2f, Early = 0.05f, Dark = 0.1f;

    /// <summary>How long the picture takes to darken and to brighten again, in seconds.</summary>
    [Field] public float InTime { get; set; } = 0.3f;
    [Field] public float OutTime { get; set; } = 0.7f;

    /// <summary>The colour between two chapters.</summary>
    [Field] public Color Between { get; set; } = Color.Parse("#5b86a8");

    readonly (int Cat, SceneObject? Figure)[] heroes = new (int, SceneObject?)[LineUps.Places];
    WorldSprite picture = null!, below = null!;
    int curChapterId;
    bool fades;

    /// <summary>Whether one chapter is fading into the next. Until it has, the home screen's arrows do nothing.</summary>
    public static bool isInMainBgFade => Stage.Current.FindComponent<SceneBg>() is { fades: true };

    /// <summary>Puts the picture into the world, once.</summary>
    public static void Open()
    {
        if (Stage.Current.FindComponent<SceneBg>() != null) return;
        ResManager.Instance.LoadRes(ConstConfig.WarResRoot + "sceneBg")?.SetParent(null);
    }

    protected override void OnCreated()
    {
        picture = Object.Find("picture")!.Get<WorldSprite>()!;
        below = Object.Find("below")!.Get<WorldSprite>()!;
        EventManager.AddListener(EventName.RefeshHeroListFireId, ResetHeroModel);
        EventManager.AddListener(EventName.ChangeSceneBg, OnChangeSceneBg);
        Switch(Levels.curChapter);
        ResetHeroModel(null);
    }

    protected override void OnDestroyed()
    {
        EventManager.RemoveListener(EventName.RefeshHeroListFireId, ResetHeroModel);
        EventManager.RemoveListener(EventName.ChangeSceneBg, OnChangeSceneBg);
    }

    void ResetHeroModel(object? _)
    {
        var lineUp = State.fightCatIds;
        for (int i = 0; i < LineUps.Places; i++)
        {
            int id = lineUp.ElementAtOrDefault(i);
            if (heroes[i].Cat == id) continue;
            heroes[i].Figure?.Destroy();
            heroes[i] = (id, id > 0 ? CreateFigure(id, Object.Find($"heroNode/heroNode{i + 1}/roleNode")!) : null);
        }
    }

    static SceneObject? CreateFigure(int catId, SceneObject place)
    {
        var name = character_resoure.Get(cat.Get(catId)?.model ?? 0)?.model_res ?? $"{catId}";
        if (Stage.Current.Resources.Skeleton(name) is not { } looks) return null;
        var figure = new SceneObject(name, place);
        var skeleton = figure.Add<WorldSkeleton>();
        skeleton.Data = looks;
        skeleton.Order = 12;
        skeleton.Skeleton.Play("idle", true);
        figure.LocalScale = new(0.8f);
        figure.ScaleTo(1, 0.25).Ease(Ease.OutBack);
        return figure;
    }

    void OnChangeSceneBg(object? chapter)
    {
        if (chapter is not int id || id == curChapterId || fades) return;
        fades = true;
        Object.Stage.Tweens.Delay(Wait + InTime - Early, () => Switch(id), Object);
        picture.ColorTo(Between, InTime).After(Wait)
            .OnDone(() => picture.ColorTo(Color.White, OutTime).After(Dark).OnDone(() => fades = false));
    }

    void Switch(int chapterId)
    {
        curChapterId = chapterId;
        if (map.Get(level_chapter.Get(chapterId)?.map ?? 0) is { } row)
            picture.Sprite = below.Sprite = ResManager.Instance.LoadSprite(ConstConfig.sceneBgRoot + row.res) ?? picture.Sprite;
    }
}
