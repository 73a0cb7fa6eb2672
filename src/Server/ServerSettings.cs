using System.Net.Sockets;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>How a <see cref="GameServer"/> runs.</summary>
public sealed record ServerSettings
{
    /// <summary>Where all players are kept; created if missing.</summary>
    public required string StoreFile { get; init; }

    /// <summary>The server's own set of the same tables that the game reads.</summary>
    public required TableSet Tables { get; init; }

    /// <summary>What requests to the operator's platform are signed with. Without it, none is accepted.</summary>
    public string AppSecret { get; init; } = "";
    public string AppKey { get; init; } = "starstack-cats";
    public string PackageName { get; init; } = "com.example.catgame";

    /// <summary>The newest version of the game, for its version check.</summary>
    public string GameVersion { get; init; } = "1.2.2";

    /// <summary>What players are told, the newest first.</summary>
    public IReadOnlyList<Notice> Notices { get; init; } = [];

    /// <summary>Codes that each player may redeem once.</summary>
    public IReadOnlyList<GiftCode> GiftCodes { get; init; } = [];

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>
    /// A listener to use instead of opening one. If it is opened before the server starts, games can connect at once, and
    /// are answered as soon as the server runs.
    /// </summary>
    public Socket? Listener { get; init; }

    /// <summary>The IP address to listen on. By default, only this machine can connect.</summary>
    public string Host { get; init; } = "127.0.0.1";

    /// <summary>Whether to accept sign-ins by a bare name, and developer commands.</summary>
    public bool Developer { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>Called with the reason when players can't be read or saved, such as a full disk.</summary>
    public Action<string> StoreFails { get; init; } = _ => { };

    /// <summary>
    /// Receives sign-ins, refusals and, in lines that begin with "fault", errors of the server itself; never what requests carry.
    /// </summary>
    public Action<string> Log { get; init; } = _ => { };
}

/// <summary>A notice of the operator.</summary>
/// <param name="content">HTML as web editors write it.</param>
public sealed record Notice(string title, string content);

/// <summary>A code, whose case doesn't matter, and what it brings.</summary>
public sealed record GiftCode(string Code, IReadOnlyList<itemInfo> Gifts);
