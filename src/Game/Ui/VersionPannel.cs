namespace Starstack.Game;

/// <summary>The version in a corner of developer builds.</summary>
public sealed class VersionPannel : BasePannel
{
    protected override void OnCreated() => SetText("version", "ver:" + State.version);
}
