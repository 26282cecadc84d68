/*
 * Tests the level checker against a small bank of words written below, and its promise about
 * winnable boards against simulated games. The bank is read once and shared by the tests. Map
 * turns strings such as "Penne,Orzo,Macaroni,Fusilli=Pasta shapes" into a level, and Expect runs a
 * new Checker on it and looks for a piece of the fault text. GetsStuck plays with bare group
 * numbers and needs no bank.
 */
namespace Levels.Tests;

public class CheckerTests
{
    /// <summary>
    /// The cases below lean on details here: Shell is a pasta that the overlaps also put on the
    /// beach, and Sea beasts and Hunters share Whale, Shark, Seal and Orca. Changing one word or
    /// mark can turn a fair case into a faulty one.
    /// </summary>
    static readonly Bank Sample = Read("""
        [Pasta shapes] 2
        Penne, Orzo, Shell, Macaroni, Rigatoni, Linguine, Fusilli, Farfalle
        [Found on a beach] 1
        Pebble, Seaweed, Driftwood, Crab, Bottle, Sand, Coat, Starfish
        avoid: Sea life
        [Sea life] 1
        Whale, Shark, Seal, Squid, Prawn, Eel, Ray, Octopus
        [Good for soup] 1
        Leek, Onion, Stock, Carrot, Potato, Celery, Beans, Parsley
        holds: Dry grains
        [Dry grains] 1
        Rice, Oats, Rye, Barley, Millet, Wheat, Maize, Spelt
        [For a wet day] 1
        Raincoat, Umbrella, Wellies, Puddle, Board game, Book, Jigsaw, Soup
        [White things] 1 open
        Snow, Milk, Swan, Salt, Sugar, Chalk, Ghost, Paper
        [Round things] 1 open
        Ball, Moon, Globe, Pea, Bubble, Marble, Pearl, Orange
        [Wet weather] 1
        Drizzle, Shower, Storm, Mist, Sleet, Hail, Cloud, Downpour
        [Fire ___] 3
        Engine, Place, Works, Alarm, Escape, Drill, Proof, Wall
        [___ board] 3
        Skate, Surf, Notice, Key, Chess, Dash, Score, Diving
        [Sea beasts] 1
        Whale, Shark, Seal, Walrus, Manatee, Dolphin, Orca, Narwhal
        [Hunters] 1
        Shark, Seal, Orca, Whale, Wolf, Lynx, Stoat, Eagle
        """, """
        [Hides a number] 4 open
        Stone, Weight, Kitten, Canine, Bone, Phone, Tenor, Often
        like: one|eight|ten|nine
        [Silent K] 2 open
        Knee, Knot, Knife, Knock, Knit, Knob, Know, Kneel
        """, """
        Shell: Found on a beach
        Penne: Dry grains
        """);

    /// <summary>
    /// An empty fault asks for no faults at all. Penne fits Dry grains through the overlaps and,
    /// because Good for soup holds Dry grains, fits there too. Raincoat fits Found on a beach since
    /// that category lists Coat, even when Coat is not dealt. Sea beasts and Hunters may not meet
    /// although none of their shared words is dealt. Each level has as many rows as groups, so no
    /// word starts out hidden.
    /// </summary>
    [Theory]
    [InlineData("", "Penne,Orzo,Macaroni,Fusilli=Pasta shapes", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    [InlineData("also fits", "Penne,Orzo,Shell,Fusilli=Pasta shapes", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    [InlineData("also fits", "Penne,Orzo,Macaroni,Fusilli=Pasta shapes", "Rice,Oats,Rye,Wheat=Dry grains")]
    [InlineData("meets", "Leek,Onion,Stock,Beans=Good for soup", "Rice,Oats,Rye,Wheat=Dry grains")]
    [InlineData("also fits", "Leek,Onion,Stock,Beans=Good for soup", "Penne,Orzo,Macaroni,Fusilli=Pasta shapes")]
    [InlineData("also fits", "Stone,Kitten,Weight,Often=Hides a number", "Pebble,Seaweed,Crab,Driftwood=Found on a beach", "Bone,Oats,Rye,Wheat=Dry grains")]
    [InlineData("also fits", "Stone,Kitten,Weight,Often=Hides a number", "Bóne,Oats,Rye,Wheat=Dry grains")]
    [InlineData("also fits", "Raincoat,Umbrella,Soup,Book=For a wet day", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    [InlineData("\"Coat\" and \"Raincoat\"", "Raincoat,Umbrella,Soup,Book=For a wet day", "Pebble,Seaweed,Coat,Sand=Found on a beach")]
    [InlineData("meets", "Whale,Shark,Seal,Eel=Sea life", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    [InlineData("meets", "Raincoat,Umbrella,Soup,Book=For a wet day", "Drizzle,Hail,Mist,Cloud=Wet weather")]
    [InlineData("", "Ball,Moon,Globe,Pea=Round things", "Snow,Milk,Swan,Salt=White things")]
    [InlineData("meets", "Stone,Kitten,Weight,Often=Hides a number", "Knee,Knot,Knife,Knock=Silent K")]
    [InlineData("", "Stone,Kitten,Weight,Often=Hides a number", "Snow,Milk,Swan,Salt=White things")]
    [InlineData("meets", "Engine,Place,Works,Alarm=Fire ___", "Skate,Surf,Notice,Dash=___ board")]
    [InlineData("meets", "Manatee,Dolphin,Walrus,Narwhal=Sea beasts", "Wolf,Lynx,Stoat,Eagle=Hunters")]
    [InlineData("3 words", "Penne,Orzo,Macaroni=Pasta shapes", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    [InlineData("not in", "Penne,Orzo,Macaroni,Rice=Pasta shapes", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    [InlineData("no category", "Penne,Orzo,Macaroni,Fusilli=Pasta", "Pebble,Seaweed,Crab,Sand=Found on a beach")]
    public void Judges_a_level_as_a_player_would(string fault, params string[] groups) => Expect(fault, Map(groups.Length, groups));

    [Fact]
    public void Refuses_broken_numbers()
    {
        string[] groups = ["Penne,Orzo,Macaroni,Fusilli=Pasta shapes", "Pebble,Seaweed,Crab,Sand=Found on a beach"];
        var oneKind = Map(2, groups);
        oneKind.Groups[1].Kind = oneKind.Groups[0].Kind;
        Expect("one kind", oneKind);

        var cells = Map(2, groups);
        // Two rows of four make eight cells, so 9 lies outside. The later assignment replaces the
        // whole list and leaves the repeated 3 to be found.
        cells.Groups[0].Cells = [1, 2, 3, 9];
        Expect("off the board", cells);
        cells.Groups[0].Cells = [1, 2, 3, 3];
        Expect("taken twice", cells);
        Expect("get stuck", Map(0, groups));
    }

    [Fact]
    public void Sees_what_comes_back_too_soon()
    {
        var beach = Map(2, "Pebble,Seaweed,Crab,Sand=Found on a beach", "Rice,Oats,Rye,Wheat=Dry grains");
        var others = Map(2, "Whale,Shark,Seal,Eel=Sea life", "Penne,Orzo,Macaroni,Fusilli=Pasta shapes");
        // Map sets no level number, so the distance is counted by place in the list. Beach stands
        // at 0 and again at CategoryRest + 1: long enough for its categories, too soon for the
        // same four words.
        var faults = new Checker(Sample).Check([beach, others, .. Enumerable.Repeat(Map(0), Dealer.CategoryRest - 1), beach]);
        Assert.DoesNotContain(faults, f => f.Contains("is back"));
        Assert.Contains(faults, f => f.Contains($"Crab,Pebble,Sand,Seaweed are back after {Dealer.CategoryRest + 1}"));

        // Without the second level the distance shrinks to CategoryRest, which is one level too
        // few for a category.
        faults = new Checker(Sample).Check([beach, .. Enumerable.Repeat(Map(0), Dealer.CategoryRest - 1), beach]);
        Assert.Contains(faults, f => f.Contains($"\"Dry grains\" is back after {Dealer.CategoryRest}"));
    }

    /// <summary>Plays boards as the game refills them: the rule must hold for every order in which groups are solved.</summary>
    [Fact]
    public void Promises_no_more_than_the_board_keeps()
    {
        for (var rows = 2; rows <= 6; rows++)
            for (var groups = 2; groups <= Shape.MostGroups; groups++)
            {
                var stuck = Enumerable.Range(0, 400).Any(seed => GetsStuck(groups, rows, new Random(seed)));
                // A promise must hold in each sampled game. The other way round, 400 games without
                // trouble prove nothing, so a stuck one is demanded only for two rows with more
                // than six groups.
                if (Checker.CanAlwaysBeWon(groups, rows)) Assert.False(stuck, $"{groups} groups on {rows} rows");
                else if (rows == 2 && groups > 6) Assert.True(stuck, $"{groups} groups on {rows} rows are winnable after all");
            }
    }

    /// <summary>
    /// The first groups lie whole on the board; the others wait in a queue, shuffled only within
    /// chunks of five groups. With 2 rows and 8 groups, groups 2 to 6 are mixed and group 7
    /// follows. Once 0 and 1 are solved, the eight words in sight may be spread over five groups
    /// with none complete, and the game is stuck.
    /// </summary>
    static bool GetsStuck(int groups, int rows, Random random)
    {
        var board = Enumerable.Range(0, Math.Min(rows, groups)).SelectMany(g => Enumerable.Repeat(g, 4)).ToList();
        var hidden = new Queue<int>();
        foreach (var chunk in Enumerable.Range(0, groups).Skip(rows).Chunk(5))
        {
            var words = chunk.SelectMany(g => Enumerable.Repeat(g, 4)).ToArray();
            random.Shuffle(words);
            foreach (var word in words) hidden.Enqueue(word);
        }
        while (board.Count > 0)
        {
            var whole = board.GroupBy(g => g).Where(g => g.Count() == 4).Select(g => g.Key).ToArray();
            if (whole.Length == 0) return true;
            var solved = whole[random.Next(whole.Length)];
            board.RemoveAll(g => g == solved);
            while (board.Count < 4 * rows && hidden.TryDequeue(out var word)) board.Add(word);
        }
        return false;
    }

    static void Expect(string fault, LevelMap map)
    {
        var faults = new Checker(Sample).Check(map).ToList();
        if (fault == "") Assert.Empty(faults);
        else Assert.Contains(faults, f => f.Contains(fault));
    }

    /// <summary>
    /// Each string needs an equals sign between words and name. Kinds count from 1 in the order
    /// given. Without strings the level is empty and just fills a place between others.
    /// </summary>
    static LevelMap Map(int rows, params string[] groups) => new()
    {
        Rows = rows,
        Groups = [.. groups.Select((g, i) => new LevelGroup { Kind = i + 1, Words = [.. g.Split('=')[0].Split(',')], Name = g.Split('=')[1] })],
    };

    /// <summary>
    /// A fault in the sample fails inside the initializer of Sample, so it shows up as a type
    /// initialization error in the tests that use it.
    /// </summary>
    static Bank Read(string text, string wordplay, string overlaps)
    {
        var reader = new BankReader();
        reader.Read(text, "sample.txt");
        reader.Read(wordplay, "wordplay.txt");
        reader.ReadOverlaps(overlaps, "overlaps.txt");
        var bank = reader.Finish();
        Assert.Empty(reader.Faults);
        return bank;
    }
}
