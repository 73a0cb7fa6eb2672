namespace Starstack.Tables;

/// <summary>Flights and impacts of shots; not in use, since <see cref="FightTemplate"/> describes them.</summary>
public sealed class skill_effect_res : Table<skill_effect_res>
{
    public int type; // 0 starts at the target
    public int[] offset = [];
    public int height;
    public int[] atkResScale = []; // hundredths
    public string atkResName = "";
    public int delayTime; // milliseconds
    public int speed;
    public int[] hitResScale = []; // hundredths
    public string hitResName = "";
    public int hitDelayTime;
    public int hitDir;
    public int hitOrder;
    public int[] buffResScale = [];
    public string buffResName = "";
    public int buffOrder;
}
