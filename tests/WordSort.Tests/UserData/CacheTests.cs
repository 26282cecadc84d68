/*
 * Checks that records kept on the device belong to the identity that is signed in, that damaged
 * ones are replaced, and that a save cut short leaves the one before it intact. Two small caches
 * over CacheWithKey serve as subjects, one with a choice of storage type and one for the archive
 * messages. KeptGame supplies the game whose storage outlives Restart and Kill, so a test saves,
 * ends the game and reads again through a new cache object.
 */
using wordmsg.game;

namespace WordSort.Tests;

public sealed class CacheTests : IDisposable
{
    sealed class Record
    {
        public int count;
        public string name = "new";
    }

    sealed class Cache(eCacheType type = eCacheType.DotNetJson) : CacheWithKey<Record>
    {
        protected override string RawKey => "Record";
        protected override eCacheType CacheType => type;
    }

    sealed class Archive<T>() : CacheWithKey<T> where T : notnull
    {
        /// <summary>
        /// The name of the type is the key, so the level and the prop archive are stored apart from
        /// each other.
        /// </summary>
        protected override string RawKey => typeof(T).Name;
    }

    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    [Theory]
    [InlineData(eCacheType.DotNetJson)]
    [InlineData(eCacheType.BinaryFile)]
    public void Each_identity_keeps_its_own_record(eCacheType type)
    {
        // The second would lead out of the folder, were it a file name.
        string[] identities = ["one", "../../two"];
        var cache = new Cache(type);
        KeptGame.SignIn(identities[0]);
        // A record that was never stored is a new one and no failure: Exists is false while
        // ReloadSuccess is true.
        Assert.Equal((0, "new", false, true), (cache.Value.count, cache.Value.name, cache.Exists, cache.ReloadSuccess));
        var ofTheFirst = cache.Value;
        KeptGame.SignIn(identities[1]);
        // A late answer for the first player changes nothing of the second.
        ofTheFirst.count = 1;
        // The cache has not been read since the second sign-in, so it still holds the first
        // player's record and must save it under that player's key. The count of 1 read further
        // down proves it.
        cache.Save();
        Assert.Equal(0, cache.Value.count);
        // Assigning Value stores it by itself; there is no Save before the restart.
        cache.Value = new Record { count = 2, name = "زهرة" };

        kept.Restart();
        cache = new Cache(type);
        Assert.Equal((2, "زهرة"), (cache.Value.count, cache.Value.name));
        KeptGame.SignIn(identities[0]);
        Assert.Equal(1, cache.Value.count);
        cache.Delete();
        Assert.Equal((0, false), (cache.Value.count, cache.Exists));
        KeptGame.SignIn(identities[1]);
        Assert.Equal(2, cache.Value.count);
        Assert.Empty(kept.Game.Errors);
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_a_new_one_and_is_not_quoted()
    {
        var cache = new Cache();
        // The text is valid JSON of 18 characters, but a word stands where count needs a number.
        // The error may name the key and the length, not the content, as records can hold private
        // data.
        PlayerPrefsUtils.SetString(cache.GetKey(), "{\"count\":\"secret\"}");
        Assert.Equal((0, false), (cache.Value.count, cache.ReloadSuccess));
        var error = Assert.Single(kept.Game.Errors);
        Assert.Contains($"CacheWithKey Reload :{cache.GetKey()}, 18 characters", error);
        Assert.DoesNotContain("secret", error);
        cache.Save();
        cache.Reload();
        Assert.True(cache.ReloadSuccess);
    }

    [Fact]
    public void A_thousand_kills_while_saving_leave_every_archive_as_its_last_whole_save()
    {
        // A fixed seed gives the same kills in each run, so a failure can be repeated.
        var chance = new Random(8);
        var (levels, props) = (0L, 0L);
        for (var kill = 0; kill < 1000; kill++)
        {
            var level = new Archive<GameLevelArchive>();
            var prop = new Archive<PropArchive>();
            Assert.Equal((levels, (int)levels), (level.Value.version, level.Value.data?.level ?? 0));
            Assert.Equal(props, prop.Value.version);
            // The list has props % 50 entries that all carry the number of the save: save 53 has
            // three entries of 53, save 50 has none. A mix of two saves would show in the length
            // or in the counts.
            Assert.Equal(Enumerable.Repeat((int)props, (int)props % 50), prop.Value.data.Select(each => each.count));
            Assert.True(level.ReloadSuccess && prop.ReloadSuccess);

            // The last of one to three saves is cut somewhere, or just whole.
            var before = 0L;
            // The state before the last save, to which the expectation returns if that save is
            // cut.
            var both = (levels, props);
            for (var saves = chance.Next(3); saves >= 0; saves--)
            {
                before = kept.Written;
                both = (levels, props);
                if (chance.Next(2) == 0)
                {
                    level.Value.version = ++levels;
                    level.Value.data = new GameLevel { level = (int)levels };
                    level.Save();
                }
                else
                {
                    prop.Value.version = ++props;
                    prop.Value.data.Clear();
                    for (var i = 0; i < props % 50; i++) prop.Value.data.Add(new Prop { count = (int)props });
                    prop.Save();
                }
            }
            // A point between the first byte of the last save and its end, both included. With
            // before at 400 and Written at 520 it is 400 to 520: up to 519 the save is incomplete
            // and the older numbers count, at 520 it is whole. Earlier saves of the round lie
            // below the cut and must survive.
            var left = before + chance.NextInt64(kept.Written - before + 1);
            if (left < kept.Written) (levels, props) = both;
            kept.Kill(left);
        }
        // Makes sure that both kinds of archive were really saved often, or the loop would prove
        // little.
        Assert.True(levels > 200 && props > 200);
    }
}
