using System.Runtime.InteropServices;

namespace Starstack.Desktop;

/// <summary>Catches Ctrl+C and the system's request to end, so that the game can shut down properly.</summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration interrupt, terminate;

    public EndSignals(Action end)
    {
        interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal);
        terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal);

        void OnSignal(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end();
        }
    }

    public void Dispose()
    {
        interrupt.Dispose();
        terminate.Dispose();
    }
}
