/*
 * Lays out rows of animated pieces, each row showing one clip at evenly spaced moments, so that a
 * single picture shows the whole movement. Draw places the pieces of all strips, switched off, and
 * gives each the time it must have run when the picture is taken. It then starts them from the
 * longest time to the shortest while the game runs on, and Start switches a piece on, prepares it
 * and plays its clip.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The moving pieces of a level, each at several moments side by side.</summary>
static class PieceShots
{
    /// <summary>A clip of a template, at evenly spaced moments.</summary>
    readonly record struct Strip(string Template, string Clip, float Seconds, Vector2 Step, float Scale = 1, Action<SceneObject>? Prepare = null);

    const string Words = "Prefabs/Game/UI/Words/";

    /// <summary>
    /// Rows are stacked in this order from y = 1100 downwards. The heights here add up to 2210, so
    /// the last row ends at -1110; a new strip moves all those after it down.
    /// </summary>
    static readonly Strip[] level =
    [
        new(Words + "Pot", "Lost", 0.8f, new(105, 130), 1.4f),
        new(Words + "Pot", "Mended", 0.8f, new(105, 130), 1.4f),
        new(Words + "WordTxtItem", "Whereabouts", 0.24f, new(260, 230), Prepare: static tile => Show(tile, 1)),
        new(Words + "WordTxtItem", "", 0.36f, new(260, 230), Prepare: Mark),
        new(Words + "Progress", "Fill", 0.8f, new(360, 150), 0.64f, Solve),
        new(Words + "SolvedBurst", "", 0.8f, new(540, 260), 0.48f),
        new(Words + "SolvedLeave", "", 0.5f, new(540, 150), 0.48f),
        new(Words + "StartHintBrush", "Fountain pen 1", 1.96f, new(90, 400)),
        new(Words + "OneAway", "", 0, new(1080, 270)),
        new(Words + "ClearSelection", "", 0, new(1080, 130)),
        new(Words + "AdsTower", "", 0, new(1080, 130)),
    ];

    static readonly Strip[] ending =
    [
        new(Words + "LossStreak", "Break", 0.9f, new(180, 200), 0.6f),
        new(Words + "LossContest", "Break", 0.9f, new(360, 300)),
        new(Words + "MendingPot", "Mend", 0.8f, new(135, 170)),
        new(Words + "Chest", "Hop", 0.5f, new(270, 270), 0.4f),
        new(Words + "Chest", "Open", 0.8f, new(270, 340), 0.4f),
        new(Words + "Chest", "Open", 1.6f, new(540, 500), 0.6f),
        new(Words + "FlyingMultiplier", "", 0.4f, new(360, 150)),
        new(Words + "RewardLanding", "", 0.5f, new(540, 250)),
    ];

    public static void Level(Headless game) => Draw(game, level);

    public static void Ending(Headless game) => Draw(game, ending);

    static WordTxtItem Show(SceneObject piece, int color)
    {
        var tile = piece.Get<WordTxtItem>()!;
        tile.Init(new SlotView { displayText = "Clay", colorIndex = color }, new(248, 170));
        tile.Show();
        return tile;
    }

    /// <summary>
    /// Puts three kinds of mark on one tile, after Show has filled it and made it visible.
    /// </summary>
    static void Mark(SceneObject piece)
    {
        var tile = Show(piece, 6);
        tile.SetTipHint();
        tile.Highlight();
        tile.ShowSingleWrongHint();
    }

    static void Solve(SceneObject progress)
    {
        progress.Find("Count")!.Get<Text>()!.Content = "2/8";
        // The 8f makes this 0.25, in step with the text "2/8"; whole numbers would divide to 0 and
        // leave the bar empty.
        foreach (var bar in progress.GetInChildren<ProgressBar>()) bar.Share = 2 / 8f;
        progress.Find("effect3")!.ActiveSelf = true;
    }

    static void Draw(Headless game, Strip[] strips)
    {
        var ground = game.World.Assets.Instantiate("Prefabs/Demo/Pieces")!.Find("Pieces")!;
        var left = new Vector2(-540, 1100);
        var moments = new List<(float At, Action Start)>();
        foreach (var strip in strips)
        {
            // A row is 1080 wide and holds whole steps only: a step of 105 gives 10 pieces, 260
            // gives 4 and 1080 gives one. A wider step would give none.
            var count = (int)(1080 / strip.Step.X);
            for (var i = 0; i < count; i++)
            {
                var piece = game.World.Assets.Instantiate(strip.Template, ground)!;
                piece.Box.AnchorMin = piece.Box.AnchorMax = new(0.5f);
                // The anchor is the middle of the ground and the offset leads to the middle of the
                // cell: with a step of 260 the first piece is at x = -540 + 130 = -410.
                piece.Box.AnchoredPosition = left + new Vector2((i + 0.5f) * strip.Step.X, -strip.Step.Y / 2);
                piece.Box.Scale = new(strip.Scale, strip.Scale, 1);
                piece.ActiveSelf = false;
                // The last moment to be seen starts first: the picture is taken of all at once.
                moments.Add((strip.Seconds * (i + 1) / count, () => Start(strip, piece)));
            }
            left.Y -= strip.Step.Y;
        }
        // Holds the time left until the picture and falls from the longest time to 0. In the
        // ending strips it begins at 1.6; those pieces start at once, the game runs 0.7 seconds,
        // and the pieces for 0.9 start.
        var now = moments.Max(moment => moment.At);
        foreach (var (at, start) in moments.OrderByDescending(moment => moment.At))
        {
            // Pieces with the same time start together, without a run in between.
            if (now > at) game.Run(now - at);
            now = at;
            start();
        }
        // The pieces started last still need their own time, 0.1 seconds in the ending strips. In
        // the level strips this is 0, because still pieces come last.
        game.Run(now);
    }

    static void Start(Strip strip, SceneObject piece)
    {
        // Switched on first, so that Prepare and Play work on an active piece. A strip without a
        // clip plays nothing here and needs no Animator.
        piece.ActiveSelf = true;
        strip.Prepare?.Invoke(piece);
        if (strip.Clip != "") piece.Get<Animator>()!.Play(strip.Clip);
    }
}
