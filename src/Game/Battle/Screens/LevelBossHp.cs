using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// A boss's health in layers: the one on top drains, and the next is full below it. A blow reaches the layer below at most;
/// what goes beyond that counts with the next blow. The word "boss-hp" of the templates.
/// </summary>
public sealed class LevelBossHp : ScreenPart
{
    const double Draining = 0.2;

    static readonly string[] Colours = ["boss-fill-red", "boss-fill-purple", "boss-fill-orange"];

    float maxHp, curHp, layerMaxHp, layerCurHp;
    int layers, colour;

    protected override void OnCreated()
    {
        Hear(EventName.ShowBossHp, OnShowBossHp);
        Hear(EventName.ChangeBossHp, OnChangeBossHp);
        Hear(EventName.HideBossHp, () => SetActive("bar", false));
    }

    /// <summary>Shows the health of a boss that was there before the bar.</summary>
    protected override void OnShown()
    {
        SetActive("bar", false);
        if (Fight.Current.Referee.CheckEndRound()
            && GameEnemyManager.instance.GetEnemyList().FirstOrDefault(unit => unit.entityInfo.IsBoss) is { } boss) OnShowBossHp(boss);
    }

    void OnShowBossHp(Entity boss)
    {
        var set = boss.entityInfo.baseAtrribute;
        (maxHp, curHp, layers, colour) = (set.maxHp, set.maxHp, Math.Max(1, boss.entityInfo.monsterInfo?.hp_number ?? 1), 0);
        layerMaxHp = layerCurHp = maxHp / layers;
        SetSprite("bar/head/mask/face", ConstConfig.iconRoot + boss.entityInfo.charResource.head_res);
        SetActive("bar", true);
        ShowLayers();
        FindImage("bar/top").FillAmount = 1;
        if (set.hp < maxHp) OnChangeBossHp(set);
        else SetText("bar/textProgress", "100%");
    }

    void OnChangeBossHp(BaseAttribute set)
    {
        if (curHp <= 0) return;
        if (set.maxHp != maxHp) (maxHp, layerMaxHp) = (set.maxHp, set.maxHp / layers); // shared among the layers left
        layerCurHp -= curHp - set.hp;
        curHp = set.hp;
        SetText("bar/textProgress", $"{Math.Clamp(curHp / maxHp, 0, 1) * 100:0.#}%");
        var top = FindImage("bar/top");
        top.Object.KillTweens();
        if (curHp <= 0)
        {
            EventName.HideBossHp.Raise();
            return;
        }
        if (layerCurHp <= 0 && layers > 1)
        {
            layers--;
            colour++;
            layerCurHp += layerMaxHp;
            top.FillAmount = 1;
            ShowLayers();
        }
        top.Object.Stage.Tweens.To(top.Object, () => top.FillAmount, value => top.FillAmount = value,
            Math.Clamp(layerCurHp / layerMaxHp, 0, 1), Draining);
    }

    void ShowLayers()
    {
        SetText("bar/text", $"x{layers}");
        SetSprite("bar/top", Colours[colour % Colours.Length]);
        SetSprite("bar/below", Colours[(colour + 1) % Colours.Length]);
        SetActive("bar/below", layers > 1);
    }
}
