using System.Numerics;

namespace Starstack.Tables;

// What the fields of a FightTemplate are made of. Times are in milliseconds.

public sealed class atkActionEffectInfo
{
    public int atkActionEffect; // 1: its picture begins at the figure's "castEvent"
    public float delayTime; // unused
}

/// <summary>How an attack repeats.</summary>
public sealed class MultipleDamageInfo
{
    public int castsNum; // how many more times its figure strikes
    public float castsInterval;
    public int damageNum; // how many more times the same blow lands
    public float damageInterval;
}

/// <summary>A dash of the attacker.</summary>
public sealed class MovingImpact
{
    public float moveTime;
    public int type; // 1 returns, 2 ends on a free tile, others end wherever they get to
    public float distance;
    public float delayTime;
    public int penetrate; // 1: stops before the first tile that is taken, except for short lunges
    public int survive; // 1: a monster disappears after it
}

/// <summary>What is seen where a unit is summoned.</summary>
public sealed class SummonInfo
{
    public string summonName = "";
    public float scale = 1;
    public int layerOrder;
    public float delayTime;
}

/// <summary>Rows of things that sweep over the board, from behind the attacker.</summary>
public sealed class FullScreenAtk
{
    public int random; // 1: rows at random
    public int rowCount; // half of them above the attacker, half from its own row down
    public float rowDistance;
    public int columnCount = 1;
    public float columnDistance;
    public float angle;
    public int targetDistance;
    public float duration = 2000; // 0: nothing comes, and nobody is hit; otherwise unused
    public float speed = 250; // hundredths of a unit a second
}

/// <summary>The flash on a unit that is hit.</summary>
public sealed class HitInfo
{
    public HitColor HitColor;
    public int loopCount;
    public int time; // of each rise and of each fall
    public float fillPhase; // how strong, up to 1
}

public record struct HitColor(int r, int g, int b, int a);

/// <summary>The mark on a skill's target.</summary>
public sealed class LockIndicator
{
    public int styleId; // 0 is none
}

/// <summary>How a target is swallowed and spat out.</summary>
public sealed class SpecialBehavior
{
    public SwallowInfo? swallowInfo;
    public KnockDownInfo? throwInfo;
    public int laps;
}

public sealed class SwallowInfo
{
    public float swallowScale;
    public float height; // hundredths of a unit
    public int speed;
    public int laps;
}

/// <summary>How a target is pushed, thrown or pulled. Lengths are hundredths of a unit.</summary>
public sealed class KnockDownInfo
{
    public float height;
    public float distance;
    public int speed;
    public float delayTime;
    public int knockDir;
    public bool isReset; // returns to its tile
    public float rebound;
}

/// <summary>How a buff looks on its wearer.</summary>
public sealed class buffEffectData
{
    public int buffId;
    public string buffName = "";
    public int posType = 1; // 1 at its middle, 2 above it, 3 at its feet
    public float buff_scale = 1;
    public float buffDelayTime; // how much later the buff itself starts, if it has a picture
    public Vector3 buff_offset;
    public int buff_layerOrder = 1;
    public float speed = 1; // unused
    public KnockDownInfo[] knockDownInfoList = []; // skill editor only
    public int buffCondition; // skill editor only
    public int duration; // skill editor only
}

/// <summary>A copy of a buff's row; not in use.</summary>
public sealed class BuffFormatInfo
{
    public int id;
    public string buff_name = "";
    public int buff_res;
    public string test_show = "";
    public int buff_condition;
    public int[] condtion_parameter = [];
    public string buff_condition_supplement = "";
    public int condition_rate;
    public int target_type;
    public int target_condition;
    public int[] target_numbers = [];
    public int[] damage_range = [];
    public int buff_type;
    public string buff_value = "";
    public int buff_value_2;
    public int buff_value_supplement;
    public string duration = "";
    public string number_of_times = "";
    public string segmented_damage = "";
    public int is_nodisperse;
    public int number_of_layers;
}
