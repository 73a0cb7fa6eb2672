namespace Starstack.Drive;

/// <summary>Why a command could not be done.</summary>
sealed class DriveException(string message) : Exception(message);
