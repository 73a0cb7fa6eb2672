using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What fights share: containers on the board, drawing orders, timing, tuning. Times are in seconds unless noted.</summary>
public sealed partial class GameGlobalVar
{
    // The upright board and the walk's
    SceneObject? mainLvl, otherLvl;

    bool Sideways => currentMapType == MapType.horizontal;
    SceneObject? Node(string name) => (Sideways ? otherLvl : mainLvl)?.Find(name);

    // Parents of units, obstacles, gear and effects on the current board
    public SceneObject? HeroNode => Node("heroNode");
    public SceneObject? MonsterNode => Node("monsterNode");
    public SceneObject? ObstacleNode => Node("obstacleNode");
    public SceneObject? EquipNode => Node("equipNode");
    public SceneObject? EffectNode => Node("effectNode");

    // Parents of the boxes and characters next to the path
    public SceneObject? BoxNode => Sideways ? Node("boxNode") : null;
    public SceneObject? HelpNode => Sideways ? Node("helpNode") : null;

    public void OnInit(SceneObject warNode) => SetLevelNode(warNode);
    public void SetLevelNode(SceneObject node) => mainLvl = node;
    public void SetOtherLevelNode(SceneObject node) => otherLvl = node;

    // Drawing orders on the board, from the ground up. Units are ordered by row (GameHelp.GetOrder); their bars have 100 to 105
    // (heroNode.xml, enemyNode.xml), so small numbers never hide that a unit is in trouble.
    public const int effectSortMin = 1, smallNumberSort = 99, dragRenderSort = 300, effectSortMax = 360, maxSort = 400, DieSort = 400,
        wordSort = 900, numberSort = 902, healingSort = 903;

    /// <summary>The unit that was pressed last; null once it is no longer selected.</summary>
    public Entity? selectEntity { get; private set; }

    public void SetSelectEntity(Entity? unit) => selectEntity = unit;

    // Whether units and gear ignore touches, and whether the finger is on one of them
    public bool isSelectEntityInvalid, isDragHero;

    // What belongs to one try ends with it
    static TryNotes Notes => Fight.Current.Notes;
    public ref bool isRelive => ref Notes.isRelive;
    public ref bool isGameFall => ref Notes.isGameFall;
    public ref int levelWallTotal => ref Notes.levelWallTotal;
    public ref int challengLimitTime => ref Notes.challengLimitTime;
    public ref bool isTriggerUiRandomEvent => ref Notes.isTriggerUiRandomEvent;
    public ref int callCatTiptimerHandler => ref Notes.callCatTiptimerHandler;
    public ref bool firstShowHero => ref Notes.firstShowHero;

    // Developers may begin a level in a later round
    public bool isJumpRound;
    public int jumpRoundId;

    /// <summary>
    /// Whether skills are tried out without a level, and whether units then lose no health. Heroes then have level 1 and no
    /// equipment, and no unit acts on its own. What a skill does besides its blows comes from the attacker's file.
    /// </summary>
    public bool isSkillEditor, isLockBlood = true;

    /// <summary>Whether blows are shown, but change nothing.</summary>
    public bool IsBloodLocked => isSkillEditor && isLockBlood;

    /// <summary>Which of their big skills cats use, from 0.</summary>
    public int useSkillType;

    // Timing
    public const float levelNextLvlTime = 1.5f, levelResultTipsTime = 2.8f, nextLevelDelayTime = 0.5f,
        levelCatDisplayDelay = 1.3f, levelMonsterDisplayDelay = 1.5f, levelSwitchScreenAnimeDeleay = 1.5f,
        levelSwitchCameraDelayTime = 0.8f, levelCameraMoveTime = 0.3f,
        levelDropItemFlyTime = 0.85f, levelDieAnimationDelayTime = 0.05f, attributesAnimationTime = 2.5f;

    /// <summary>In milliseconds.</summary>
    public const float levelModelFallTime = 100, levelSummonTime = 800;

    // Measures
    public const float levelModelFallHeight = 10, levelDropItemRadius = 1.5f, dragDistanceThreshold = 6, minMoveGridRate = 0.6f,
        levelFixedSizeAdapterMin = 0.92f, levelBloodBarMaxOffset = 0.25f, spineUiScale = 2.5f;
    public float targetWidthRatio = 1, safeAreaSize = -1;

    /// <summary>The highest star level; cats at it merge no further.</summary>
    public const int catMergeMaxLevel = 7;

    /// <summary>Gear has lines from this level on.</summary>
    public int triggerEquipSkillLevel = 2;

    /// <summary>Health per notch of a unit's bar, and the most notches drawn.</summary>
    public int levelCharBloodUnit, levelCharBloodUnitNumMax;

    // Bounds of chances, as fractions, and how many times harder a critical hit is
    public float LevelCritMax, levelDodgeMax, levelCritMultipleMax, levelCritMin, levelDodgeMin;

    // Rows of sundry: health per notch of a bar, and how many notches fit; the level from which gear has lines; the speed of
    // fights in hundredths, and what the player's button adds
    const int BarNotches = 119, GearWithSkills = 213, Speed = 117, MoreSpeed = 116;

    /// <summary>Reads these numbers from the tables. A missing row leaves its number as it was.</summary>
    public void OnInitConfig()
    {
        if (sundry.Get(BarNotches) is { } bar) (levelCharBloodUnit, levelCharBloodUnitNumMax) = (bar.parameter.At(0), bar.parameter.At(1));
        LevelCritMax = Share(161, LevelCritMax);
        levelDodgeMax = Share(162, levelDodgeMax);
        levelCritMultipleMax = Share(163, levelCritMultipleMax);
        levelCritMin = Share(164, levelCritMin);
        levelDodgeMin = Share(165, levelDodgeMin);
        triggerEquipSkillLevel = sundry.Number(GearWithSkills, triggerEquipSkillLevel);
        Stage.Current.Log.Quiet = !isDebugLog;

        static float Share(int id, float before) => sundry.Get(id)?.parameter.At(0) / 10000f ?? before;
    }

    // Speed: what the tables set for all fights, and what the player has chosen for each kind of level
    readonly Dictionary<LevelType, int> AddSpeedDic = [];
    public float animationTimeScale = 1;
    public float levelAddSpeed => Notes.levelAddSpeed;
    public void ResetLevelAddSpeed(float value) => Notes.levelAddSpeed = value;

    /// <summary>How fast fights run.</summary>
    public float LevelEntitySpeed() => animationTimeScale + levelAddSpeed;

    public void SetLevelDefaultAnimationTimeScale() => animationTimeScale = sundry.Get(Speed)?.parameter.At(0) / 100f ?? animationTimeScale;

    /// <summary>The player's choice for a kind of level; 0 is normal speed.</summary>
    public int GetAddSpeed(LevelType level) => AddSpeedDic.GetValueOrDefault(level);

    /// <summary>Applies the player's last choice to the fight that has begun.</summary>
    public void UpdateAddSpeed(LevelType level)
    {
        int chosen = PlayerPrefsUtils.GetIntPlayerPrefs(GetPrefAddSpd((int)level));
        SetAddSpeedStatus(chosen > 0, chosen, level);
    }

    /// <summary>Speeds fights up or not, and remembers the choice.</summary>
    public void SetAddSpeedStatus(bool on, int choice, LevelType level)
    {
        ResetLevelAddSpeed(on ? sundry.Number(MoreSpeed) / 100f : 0);
        AddSpeedDic[level] = choice;
        PlayerPrefsUtils.SetIntPlayerPrefs(GetPrefAddSpd((int)level), choice);
    }

    string GetPrefAddSpd(int levelType) => $"addSpd_{levelType}_{Player.roleId}";
}
