using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Stands for an advert where there are none: a second's wait, and it counts as watched.</summary>
public sealed class AdTestPanel : BasePannel
{
    public override void OnEnable()
    {
        base.OnEnable();
        Stage.Current.Tweens.Delay(1, Watched, this).RealTime();
    }

    void Watched()
    {
        GameUIManager.Instance.OnCloseModulePannel(pannelClass);
        (_datas as Action<string>)?.Invoke("");
    }
}
