namespace Starstack.Tables;

/// <summary>Flights and impacts of shots; not in use, since <see cref="FightTemplate"/> describes them.</summary>
public sealed class skill_effect_res : Table<skill_effect_res>
{
    public int type; // 0 starts at the target
    public int[] offset = []; // unused
    public int height; // unused
    public int[] atkResScale = []; // hundredths
    public string atkResName = ""; // unused
    public int delayTime; // milliseconds
    public int speed;
    public int[] hitResScale = []; // hundredths
    public string hitResName = ""; // unused
    public int hitDelayTime; // unused
    public int hitDir; // unused
    public int hitOrder;
    public int[] buffResScale = []; // unused
    public string buffResName = ""; // unused
    public int buffOrder; // unused
}
