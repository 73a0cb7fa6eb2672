using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Announces new features one by one. Each tap sends an icon to its feature; the last one closes the screen.</summary>
public sealed class FunctionOpenPanel : BasePannel<List<function_open>>
{
    const double _flyDuration = 0.5, Pause = 0.1;
    static readonly Vector3 _endScale = new(1.1f, 1.1f, 1), _endScale2 = new(0.5f, 0.5f, 1);

    Image _icon = null!, _icon2 = null!;
    Group _parentCanvasGroup = null!, _txtTipCanvasGroup = null!;
    Label _txtName = null!;
    Tween? _sequence;
    Vector3 _startPosition, _startScale;
    bool _canPlayAnimation;
    int _index;

    /// <summary>The features that wait to be announced: <see cref="GameGlobalVar.openFunctionIdList"/> itself, not a copy.</summary>
    List<function_open> queue => Data;

    protected override void OnCreated()
    {
        (_icon, _icon2) = (FindImage("Root/icon"), FindImage("Root/iconBig"));
        (_parentCanvasGroup, _txtTipCanvasGroup) = (FindCanvasGroup("Root/parent"), FindCanvasGroup("Root/txtTip"));
        _txtName = FindTextMeshPro("Root/parent/name/txtName");
        Press("Root/btnClick", OnTap);
    }

    public override void OnInitData(object? datas) => queue.Sort((a, b) => a.video_sequence.CompareTo(b.video_sequence));

    public override void OnEnable()
    {
        if (_startPosition == Vector3.Zero) (_startPosition, _startScale) = (_icon.Object.Position, _icon.Object.LocalScale);
        _index = 0;
        _canPlayAnimation = true;
        UpdateUI();
        GuideManger.HideGuideAllPanel();
    }

    public override void OnDisable()
    {
        _sequence?.Kill();
        // A new feature may have its own lesson; otherwise one that waits has its turn.
        foreach (var row in queue) GuideManger.OpenGuide(GuideConditionType.FunctionOpenType, row.id);
        queue.Clear();
        GuideManger.ResetStartTriggerGuide();
        GuideManger.ShowGuideAllPanel();
        // And offers come last.
        EventName.OpenStartPackPanel.Raise();
    }

    bool IsPastLast => _index >= queue.Count;
    Image Icon => queue[_index].icon_is_new == 1 ? _icon2 : _icon;

    void UpdateUI()
    {
        _icon.Object.Active = _icon2.Object.Active = false;
        if (IsPastLast) return;
        var row = queue[_index];
        bool big = Icon == _icon2;
        UIUtils.SetSprite(Icon, ConstConfig.DynamicImageMain + row.icon_resources, isNativeSize: big);
        Icon.Object.LocalScale = big ? Vector3.One : _startScale;
        Icon.Object.Position = _startPosition;
        Icon.Object.Active = true;
        _parentCanvasGroup.Alpha = _txtTipCanvasGroup.Alpha = 1;
        _txtName.Text = Text(row.name_langId);
        Say("Root/parent/name/about", int.Parse(row.function_des));
        GameSound.PlaySound(SoundIds.Reward);
    }

    void OnTap()
    {
        if (!_canPlayAnimation) return;
        if (IsPastLast) OnClose();
        else PlayFunctionAnimation();
    }

    void PlayFunctionAnimation()
    {
        _sequence?.Kill();
        var root = pannelNode.Parent!.Parent!;
        if (root.Descendants().FirstOrDefault(node => node.Tag == queue[_index].tag_name) is not { } target)
        {
            OnClose();
            return;
        }
        var icon = Icon.Object;
        _canPlayAnimation = false;
        _txtTipCanvasGroup.Alpha = 0;
        _sequence = icon.Stage.Tweens.Sequence(icon).Wait(Pause)
            .Append(icon.MoveTo(target.Position, _flyDuration).Ease(Ease.Linear))
            .Join(icon.ScaleTo(Icon == _icon2 ? _endScale2 : _endScale, _flyDuration))
            .Join(_parentCanvasGroup.FadeTo(0, _flyDuration).Ease(Ease.Linear))
            .OnDone(OnArrived);
    }

    void OnArrived()
    {
        _index++;
        _canPlayAnimation = true;
        if (IsPastLast) OnClose();
        else UpdateUI();
    }
}
