using Starstack.Server;
using Starstack.Server.Tests;
using Starstack.Tables;
using Xunit.Runner.InProc.SystemConsole;

// The tests themselves; or, for those that kill one, a server alone: "serve FILE".
if (args is not ["serve", var file]) return await ConsoleRunner.Run(args);

await using var server = new GameServer(new() { StoreFile = file, Tables = TableSet.FromFolder(RunningServer.Assets), Developer = true });
await server.StartAsync();
Console.WriteLine(server.GameAddress);
await Task.Delay(TimeSpan.FromMinutes(2)); // should its test be gone
return 0;
