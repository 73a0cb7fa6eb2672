using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The slots in which treasures help all heroes, one of each kind. They change only once the server has answered.</summary>
public static class ArtifactSlots
{
    const int AllTaken = 3548;

    /// <summary>The treasure in a slot.</summary>
    public static ArtifactObj? In(int slot) =>
        Player.artifactInfo.artifact_formation_list.Find(entry => entry.key == slot) is { value: not 0 } taken
            ? Player.Artifact(taken.value) : null;

    public static List<ArtifactObj> Filled => [.. artifact_formation.All.Select(row => In(row.id)).OfType<ArtifactObj>()];

    /// <summary>Puts a treasure into a slot, replacing the one there, or returns what is in the way.</summary>
    public static Obstacle? Place(ArtifactObj artifact, artifact_formation slot)
    {
        var others = Filled.Where(other => other != In(slot.id)).Select(other => other.id);
        if (ArtifactPieces.ObstacleToPlacing(TableSet.Current, slot, artifact.id, others, GameHelp.GetTeamLevel()) is { } obstacle)
            return obstacle;
        Net.SendArtifactFormationUp(artifact.uid, slot.id);
        return null;
    }

    /// <summary>Puts a treasure into the first free slot, or returns what is in the way.</summary>
    public static Obstacle? Place(ArtifactObj artifact) =>
        artifact_formation.All
            .FirstOrDefault(slot => In(slot.id) == null && GameHelp.GetTeamLevel() >= slot.condition_parameter) is { } free
            ? Place(artifact, free) : new(AllTaken);

    public static void Clear(ArtifactObj artifact)
    {
        if (Player.artifactInfo.artifact_formation_list.Find(slot => slot.value == artifact.uid) is { } taken)
            Net.SendArtifactFormationDown(taken.key);
    }

    /// <summary>Shows a badge if a treasure in a slot can be improved.</summary>
    public static void ShowBadge() =>
        RedDotManager.instance.Set(RedConfig.ArtifactRedPath, Filled.Exists(artifact => GameHelp.CanEnhanceArtifact(artifact.uid)));
}
