namespace Starstack.Game;

/// <summary>Where things lie among the game's resources, and what they are called.</summary>
public static partial class ConstConfig
{
    public const string
        UIResRoot = "prefab/UI/",
        UILevelUp = "prefab/UI/levelUp/",
        CommonPrefab = "prefab/UI/common/",
        WarResRoot = "prefab/Node/",
        UISpineRoot = "prefab/UI/SpineAni/",
        imgNumRoot = "prefab/UI/font/",
        flowLightMaterialPath = "Material/FlowLight/",
        ImageRoot = "Image/",
        ChinaLanguageRoot = "Image/ALanguage/China/",
        TwLanguageRoot = "Image/ALanguage/Tw/",
        EnglishLanguageRoot = "Image/ALanguage/English/",
        mainCityRoot = "Image/mainCity/",
        commonSpriteRoot = "Image/common/",
        techBuildRoot = "Image/techBuild/",
        iconRoot = "Image/icon/",
        attributeIconRoot = "Image/heroLevelUp/",
        levelHeroListRoot = "Image/level/heroList/",
        ImageHeroUpGrade = "Image/heroLevelUp/upQuality/",
        ImageHeroLevelRoot = "Image/heroLevelUp/",
        SkillIconRoot = "Image/skillIcon/",
        SkillIconCommonRoot = "Image/com/skill/",
        NewlevelRoot = "Image/Newlevel/",
        TechIconRoot = "Image/DynamicImage/Tech/",
        RankImgRoot = "Image/DynamicImage/rank/",
        DynamicImage = "Image/DynamicImage/",
        DynamicImageMain = "Image/DynamicImage/main/",
        DynamicImageArena = "Image/DynamicImage/arena/",
        sceneBgRoot = "Image/sceneBg/",
        heroModelName = "heroNode",
        enemyNodeName = "enemyNode",
        equipNodeName = "equipNode",
        obstacleNode = "obstacle",
        anime_starUp = "anime_starUp",
        anime_merge = "anime_merge",
        anime_call = "anime_call";
}
