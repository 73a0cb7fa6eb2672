using Starstack.Desktop;
using Starstack.Drive;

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
