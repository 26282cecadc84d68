/*
 * Tests how scene objects are copied, pooled and loaded. GameObjectPoolMgr hands out named pools
 * that copy an origin and reuse what was put back, and Resources finds templates, sprites and
 * sounds by path. Several cases look at what happens when a copy fails, a scene is replaced or a
 * parent disappears during loading.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

public sealed partial class ResourceTests
{
    [Fact]
    public void A_pool_gives_what_is_free_and_survives_its_scene()
    {
        var pool = GameObjectPoolMgr.GetPool("tiles");
        Assert.Same(pool, GameObjectPoolMgr.GetPool("tiles"));
        // Without an origin there is nothing to copy, so Get gives null.
        Assert.Null(pool.Get());
        var template = new SceneObject("Tile");
        template.ActiveSelf = true;
        pool.SetOrigin(template);
        var (first, second) = (pool.Get()!, pool.Get()!);
        Assert.NotSame(first, second);
        Assert.Same(game.World.Find("GameObjectPool"), second.Parent);
        for (var i = 0; i < 3; i++)
        {
            first.ActiveSelf = false;
            pool.Put(first);
            Assert.Same(first, pool.Get());
            // Get leaves the object switched off; whoever takes it has to activate it.
            Assert.False(first.ActiveSelf);
        }
        // Three rounds of Put and Get add no entries: the list still holds the two copies.
        Assert.Equal(2, pool.GetList().Count);

        game.World.Scenes.Load("Demo");
        // Loading a scene destroys the earlier copies. Get passes them over, drops them from the
        // list and makes a new one, hence the single entry.
        Assert.True(pool.Get().Alive());
        Assert.Single(pool.GetList());
    }

    [Fact]
    public void A_copy_that_fails_is_told_and_leaves_the_pool_as_it_was()
    {
        var template = SceneObject.Create("Fragile");
        template.Add<Fragile>();
        var pool = GameObjectPoolMgr.GetPool("fragile");
        pool.SetOrigin(template);
        // Copying this template fails, which gives null and one logged error instead of an
        // exception.
        Assert.Null(pool.Get());
        Assert.Contains("copying Fragile", Assert.Single(game.Errors));
        template.Destroy();
        // A destroyed origin fails in the same way: null, a second error, and no broken entry in
        // the list.
        Assert.Null(pool.Get());
        Assert.Empty(pool.GetList());
        Assert.Equal(2, game.Errors.Count());

        var placed = GameInstantiate.Instantiate(SceneObject.Create("Pot"), new Vector3(3, 4, 0), new Vector3(0, 0, 90))!;
        Assert.Equal(new Vector3(3, 4, 0), placed.Box.WorldPosition);
    }

    [Fact]
    public void Things_of_every_kind_are_found_by_path()
    {
        Assert.NotNull(Resources.Load<Template>("Prefabs/Game/UI/Words/Lamp"));
        // Both ways of loading lead to the same sprite object, not to two equal ones.
        Assert.Same(Resources.Load<Sprite>("Atlas/parts-windows/loading-rail"), Resources.LoadAltasSprite("parts-windows", "loading-rail"));
        Assert.Equal(SoundDefine.word_lobbyBgm, Resources.Load<SoundClip>(SoundDefine.word_lobbyBgm)!.Path);
        Assert.Null(Resources.Load<Template>("Prefabs/Nowhere"));
    }

    [Fact]
    public void Copies_that_are_still_coming_end_with_their_parent()
    {
        var parent = SceneObject.Create("Parent");
        SceneObject? first = null;
        var done = Resources.LoadAndInstAsync("Prefabs/Game/UI/Words/Lamp", 5, parent, made => first = made);
        // For an unknown path the callback is not called, yet the task must still complete.
        var missing = Resources.LoadAndInstAsync("Prefabs/Nowhere", 1, null, _ => Assert.Fail("there is nothing to give"));
        game.RunUntil(() => parent.Children.Count == 2);
        // Two of the five copies exist at this point. Loading has to stop and the task has to end
        // although the parent is gone, and the first copy goes with it.
        parent.Destroy();
        game.RunUntil(() => done.IsCompleted && missing.IsCompleted);
        Assert.NotNull(first);
        Assert.Null(game.World.Find(first.Name));
    }
}
