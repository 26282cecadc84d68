using System.Diagnostics;
using Levels;

// levels deal BANK OUTPUT     makes and checks every level
// levels show BANK LEVEL...   prints levels as a player meets them
// levels review BANK          lists what an editor should look at
if (args is not [var command, var bankFolder, .. var rest] || command is not ("deal" or "show" or "review"))
{
    Console.Error.WriteLine("levels deal BANK OUTPUT | levels show BANK LEVEL... | levels review BANK [THEME...]");
    return 2;
}

const int Seed = 20260101;
var clock = Stopwatch.StartNew();
var (bank, faults) = BankReader.ReadFolder(bankFolder);
if (faults.Count > 0) return Fail(faults);
if (command == "review")
{
    Console.WriteLine(Review.Of(bank, rest));
    return 0;
}

var fits = new Fits(bank);
var levels = LevelSet.Deal(bank, fits, Seed);
if (command == "show")
{
    foreach (var map in levels.Campaign.Concat(levels.Daily).Where(m => rest.Contains(m.Level.ToString()))) Console.WriteLine(Review.Show(fits, map));
    return 0;
}

var checker = new Checker(bank);
faults = [.. checker.Check(levels.Campaign), .. checker.Check(levels.Daily)];
if (faults.Count > 0) return Fail(faults.Select(f => $"{bankFolder}: error LEVELS: {f}"));
levels.Write(rest[0]);
Console.WriteLine(Summary.Of(bank, fits, levels));
Console.WriteLine($"dealt and checked in {clock.Elapsed.TotalSeconds:0.0} s");
return 0;

static int Fail(IEnumerable<string> faults)
{
    foreach (var fault in faults) Console.Error.WriteLine(fault);
    return 1;
}
