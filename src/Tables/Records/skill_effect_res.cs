namespace Starstack.Tables;

/// <summary>Projectile art.</summary>
public sealed class skill_effect_res : Table<skill_effect_res>
{
    public int type; // 0: the flying effect starts at the target (no travel); otherwise it flies from the start point
    public int[] offset = []; // unused
    public int height; // unused
    public int[] atkResScale = []; // [x, y] scale of the flying effect in hundredths
    public string atkResName = ""; // unused
    public int delayTime; // delay before the flight, in milliseconds
    public int speed; // flight speed: the flight lasts the distance × 50 ÷ speed
    public int[] hitResScale = []; // [x, y] scale of the hit effect in hundredths
    public string hitResName = ""; // unused
    public int hitDelayTime; // unused
    public int hitDir; // unused
    public int hitOrder; // sorting order of the hit effect
    public int[] buffResScale = []; // unused
    public string buffResName = ""; // unused
    public int buffOrder; // unused
}
