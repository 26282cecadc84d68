// Bakes the pictures of the game: every SVG and table of a folder into one pack that the game opens in no time, and the program's icon.
//   pictures FOLDER PACK ICON
// Run by the build, which shows the errors at their file and line.
using System.Globalization;
using Engine;
using Pictures;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is not [var folder, var target, var icon])
{
    Console.Error.WriteLine("usage: pictures FOLDER PACK ICON");
    return 2;
}

var problems = new Problems();
string[] Files(string kind) => [.. Directory.EnumerateFiles(folder, kind, SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

var pictures = Files("*.svg").AsParallel().AsOrdered().SelectMany(file => new Sheet(folder, file, problems).Bake()).ToArray();
var names = new NameList(problems);
for (var i = 0; i < pictures.Length; i++) names.Add(pictures[i].Atlas, pictures[i].Name, i, pictures[i].Place);
foreach (var file in Files("*.atlas")) names.AddTable(file);
if (problems.Report(Console.Error)) return 1;

Icon.Write(icon, pictures.Where(picture => picture.Atlas == "icon"));
// Written beside and renamed: a build that is broken off leaves the old pack or none.
var unfinished = target + ".new";
using (var file = File.Create(unfinished))
    new SpritePack([.. pictures.Select(p => p.Measures)], names.All).Write(file, pictures.Select(p => p.Drawing));
File.Move(unfinished, target, true);
Console.WriteLine($"{pictures.Length} pictures, {names.Count} names");
return 0;
