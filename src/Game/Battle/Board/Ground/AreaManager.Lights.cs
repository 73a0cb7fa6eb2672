using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What lights up on tiles, and the picture below them.</summary>
public sealed partial class AreaManager
{
    /// <summary>How long each column's tiles light up in the ripple, from the left.</summary>
    static readonly float[] Ripple = [0.09f, 0.06f, 0.03f, 0, 0.03f, 0.06f, 0.09f];

    WorldSprite[] background = [], beyond = [];

    /// <summary>Turns the light of a tile whose cat could merge on or off. One that is already on isn't restarted.</summary>
    public void UpdateLandEffectSprite(int landId, bool show)
    {
        if (State.isSkillEditor || getLandAreaTile(landId)?.breakingEffect is not { } light || light.Object.Active == show) return;
        light.Object.Active = show;
        if (show) light.OnRun();
        else light.OnClear();
    }

    /// <summary>Makes a tile's light pulse faster while its cat could merge with the one in the player's hand.</summary>
    public void ChangeCombineTips(int landId, bool fast)
    {
        if (getLandAreaTile(landId)?.breakingEffect is not { } light) return;
        light.speedMultiple = fast ? 0.4f : 1;
        if (light.Live) light.OnRun();
    }

    /// <summary>Moves the marker to the tile below what the player carries; -1 removes it.</summary>
    public void ShowLandSelectTips(int landId, bool visible)
    {
        GameObjectTools.SetActive(selected?.landSelectTips, false);
        selected = getLandAreaTile(landId);
        GameObjectTools.SetActive(selected?.landSelectTips, visible);
    }

    /// <summary>Marks a tile, or takes its mark away.</summary>
    public void ShowLandTips(int landId, bool visible) => GameObjectTools.SetActive(getLandAreaTile(landId)?.landTips, visible);

    /// <summary>Shows pictures on a tile, each for some seconds.</summary>
    public void PlayLandEffect(int landId, string[] sprites, float interval)
    {
        if (Fight.Current.Picture.Seen) getLandAreaTile(landId)?.landEffect.Play(sprites, interval);
    }

    public void ClearLandEffect(int landId) => getLandAreaTile(landId)?.landEffect.Reset();

    /// <summary>Briefly lights up the area where cats get ready, because one more may fight.</summary>
    public void PlayExtendsAni()
    {
        for (int i = 0; i < ready.Count; i++) PlayLandEffect(ready[i], ConstConfig.combineSprites, Ripple[i % ConstConfig.RowCount]);
    }

    /// <summary>Turns off the ranges and ripples on the board.</summary>
    public void OnResetWarReadyArea()
    {
        foreach (var land in lands.Values)
            if (land.areaType != CombineAreaType.Combine) land.landEffect.Reset();
    }

    /// <summary>Changes the picture below the tiles, and what the fight view shows above it.</summary>
    public void ChangeSceneBg(string name)
    {
        if (background.Length == 0) (background, beyond) = (Across("picture", 0, 0.5f), Across("beyond", Camera.Frame.Y / 2, 0));
        foreach (var part in background) part.Sprite = ResManager.Instance.LoadSprite(ConstConfig.sceneBgRoot + name);
        foreach (var part in beyond) part.Sprite = ResManager.Instance.LoadSprite($"{ConstConfig.sceneBgRoot}{name}-top");
    }

    /// <summary>A picture as wide as the screen, with mirror images on both sides that show when the camera shakes.</summary>
    /// <param name="y">In pixels from the middle.</param>
    /// <param name="origin">Which point of the picture's height lies at <paramref name="y"/>: 0 is its lower edge.</param>
    WorldSprite[] Across(string name, float y, float origin) => [.. new[] { 0, -1, 1 }.Select(side =>
    {
        var place = new Vector3(side * Camera.Frame.X, y, 0) / Camera.PixelsPerUnit;
        var part = new SceneObject(name, Root) { LocalPosition = place, LocalScale = new(side == 0 ? 1 : -1, 1, 1) }.Add<WorldSprite>();
        part.Origin = new(0.5f, origin);
        return part;
    })];

    /// <summary>Shows the board (0) or the home picture (1).</summary>
    public void changeSceneState(int state)
    {
        GameLog.Log($"=======changeSceneState==state:{state}");
        if (state is not (0 or 1)) return;
        Root.Active = state == 0;
        SetSceneBg(state == 1);
    }

    /// <summary>Shows or hides the home picture.</summary>
    public void SetSceneBg(bool visible) => GameObjectTools.SetActive(Stage.Current.FindComponent<SceneBg>()?.Object, visible);
}
