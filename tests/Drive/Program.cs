using Starstack.Desktop;
using Starstack.Drive;
using Starstack.Engine;
using Starstack.Tables;

// Windows has another character set for consoles.
Console.InputEncoding = Console.OutputEncoding = new System.Text.UTF8Encoding(false);

// "tables [TABLE [ID]]" needs no game: it checks the data, and prints the rows of a table or everything about one of them.
if (args is ["tables", ..])
    return TableReport.Print(Console.Out, new Resources(null).Folder, args.ElementAtOrDefault(1), args.ElementAtOrDefault(2)) ? 0 : 1;

// "figures [ID] [template]" has figures fight dummies, and prints what they did.
if (args is ["figures", ..])
{
    FigureTable.Print(Console.Out, args.Skip(1).FirstOrDefault(word => word != "template"), args.Contains("template"));
    return 0;
}

// Else it reads one command a line, does it, and answers "ok ..." or "error ...".
try
{
    var arguments = new Arguments(args);
    // So that a run can be repeated.
    Console.Error.WriteLine($"seed {arguments.Options.Seed}");
    using var driver = new Driver(arguments);
    while (Console.ReadLine()?.Trim() is { } line)
    {
        if (line.Length == 0 || line[0] == '#') continue;
        var answer = line == "quit" ? "ok" : driver.Do(line);
        Console.WriteLine(answer);
        if (line == "quit") break;
        if (!arguments.Strict || !answer.StartsWith("error") && driver.Errors == 0) continue;
        Console.Error.WriteLine($"stopped at: {line}");
        return 1;
    }
    return 0;
}
catch (CannotStartException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
