namespace Starstack.Game;

/// <summary>Whether a unit takes part: it acts and can be hurt only in War.</summary>
public enum EntityCtrlState { None = 0, Combine = 1, War = 2, Pause = 3 }

/// <summary>What a unit is busy with.</summary>
public enum CharState { None = -1, Idle = 0, Run = 1, Pause = 2, Attack = 3, Skill = 4, Hit = 5 }

/// <summary>How its figure moves; all but the first and <see cref="Dead"/> are animations.</summary>
public enum ModelState
{
    None = 0, Idle = 1, Walk = 2, Attack = 3, Dead = 4, Hit = 5, Skill = 6, SkillReady = 7, SkillEnd = 8, Skill1 = 9, Skill2 = 10,
    JumpStart = 11, JumpEnd = 12,
}

public enum ModelDir { left = -1, right = 1 }

/// <summary>What a unit has a target for.</summary>
public enum TargetKind { Walk = 0, Attack = 1, Skill = 2 }
