using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The tabs of the home screen as signs that stand in the world, side by side, the chosen one wider. They answer presses after
/// <see cref="OnInit"/>. The game itself shows <see cref="MainTabBarPanel"/> instead.
/// </summary>
public sealed class MainCityBar : Component
{
    /// <summary>For each sign, the event that opens its page (true) and closes it (false).</summary>
    static readonly Event<bool>?[] Pages = [null, EventName.UIHeroCardList, EventName.UIMainCity, EventName.OpenCopyPanel, null];

    /// <summary>What all signs are copies of: a picture with a child "icon".</summary>
    public SceneObject? btnGo;

    /// <summary>In units: how wide a sign is, and how wide the chosen one.</summary>
    public float releaseWidth = 2.06f, pressWidth = 2.7f;

    readonly List<SceneObject> btnList = [];
    int selectIndex = 2;
    Event<bool>? currentEventName;

    protected override void OnStarted()
    {
        if (btnGo == null) return;
        for (int i = 0; i < Pages.Length; i++)
        {
            var sign = btnGo.Copy(Object);
            (sign.Name, sign.Active) = ($"name{i + 1}", true);
            btnList.Add(sign);
        }
        UpdateBtnPos();
    }

    public void UpdateBtnPos()
    {
        float x = 0;
        for (int i = 0; i < btnList.Count; i++)
        {
            bool chosen = i == selectIndex;
            btnList[i].LocalPosition = new Vector3(x, 0, 0);
            SetSprite(btnList[i], chosen ? "btnPress" : "btnRelease").Order = 1;
            SetSprite(btnList[i].Find("icon")!, $"{(chosen ? "max" : "min")}{i + 1}").Order = 2;
            x += chosen || i + 1 == selectIndex ? (releaseWidth + pressWidth) / 2 : releaseWidth;
        }
    }

    static WorldSprite SetSprite(SceneObject node, string name)
    {
        var picture = node.GetOrAdd<WorldSprite>();
        picture.Sprite = ResManager.Instance.LoadSprite(ConstConfig.mainCityRoot + name);
        return picture;
    }

    public void OnInit()
    {
        InputEventManager.Instance.onFinger1EnterEvent += ClickBtn;
        SelectType(selectIndex);
    }

    public void OnClear()
    {
        if (InputEventManager.Exists) InputEventManager.Instance.onFinger1EnterEvent -= ClickBtn;
    }

    protected override void OnDestroyed() => OnClear();

    void ClickBtn(Vector3 at)
    {
        if (UIUtils.IsClickUILayer()) return;
        var pressed = Physic.RayCast(CameraManager.Instance.GetMainCamera().ScreenToWorld(at), 1 << ObjectLayers.City, -Vector2.UnitY, 1);
        int index = btnList.FindIndex(sign => sign == pressed);
        if (index < 0) return;
        selectIndex = index;
        UpdateBtnPos();
        SelectType(index);
    }

    /// <summary>Closes the page of the previous sign and opens that of another.</summary>
    void SelectType(int index)
    {
        currentEventName?.Raise(false);
        currentEventName = Pages[index];
        currentEventName?.Raise(true);
    }
}
