using Starstack.Desktop;
using Starstack.Drive;
using Starstack.Engine;
using Starstack.Tables;

// "tables [TABLE [ID]]" needs no game: it checks the data and prints the asked row.
if (args is ["tables", ..])
    return TableReport.Print(Console.Out, new Resources(null).Folder, args.ElementAtOrDefault(1), args.ElementAtOrDefault(2)) ? 0 : 1;

// Reads one command a line, does it, and answers "ok ..." or "error ...".
var arguments = new Arguments(args);
using var driver = new Driver(arguments);
while (Console.ReadLine() is { } line)
{
    if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#')) continue;
    var (answer, goOn) = driver.Do(line.Trim());
    Console.WriteLine(answer);
    if (!goOn) break;
}
return 0;
