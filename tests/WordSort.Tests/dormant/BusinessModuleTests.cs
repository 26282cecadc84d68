/*
 * Checks when BusinessModuleManager calls a module: at registration, on a scene change, around the
 * sign-in and on a reload for another player. The nested Module writes a word into the shared told
 * list at each such call, so the order of that list is the result under test.
 */
namespace WordSort.Tests;

public sealed class BusinessModuleTests : IDisposable
{
    sealed class Module(List<string> told) : IBaseBusinessModule
    {
        public void Initialize() => told.Add("start");
        public void QuryDatasWhenNotsOfflineFiles() => told.Add("first questions");
        public void ReloadCache() => told.Add("reload");
        public Task DownloadConfigs() => Task.CompletedTask;
        public void OnLoginEnd(bool succeeded) => told.Add($"signed in {succeeded}");
        public void OnSceneChange(SceneType last, SceneType current) => told.Add($"{last} -> {current}");

        /// <summary>
        /// The wait makes this query finish late. That "questions" still stands before "signed in
        /// True" shows that OnLoginEnd comes after the query is complete.
        /// </summary>
        public async Task LoginCompleteQuery()
        {
            await TimerUtil.Instance.Wait(5);
            told.Add("questions");
        }
    }

    readonly KeptGame kept = KeptGame.Played();
    readonly List<string> told = [];

    public void Dispose() => kept.Dispose();

    [Fact]
    public void A_module_follows_the_scenes_the_sign_in_and_a_change_of_player()
    {
        _ = kept.Lobby;
        kept.Game.RunUntil(() => GameMain.Inst != null);
        BusinessModuleManager.Instance.Register(new Module(told));
        // A second module of the same type adds nothing; otherwise "start" would be in the list
        // twice.
        BusinessModuleManager.Instance.Register(new Module(told));
        kept.ReachHome();
        kept.Game.RunUntil(() => told.Count == 5);
        // The player may be at home before the lobby has answered.
        Assert.True(told.Remove("Loading -> Lobby"));
        Assert.Equal(["start", "first questions", "questions", "signed in True"], told);
        LoginMgr.Instance.ReloadAll();
        kept.Game.Step(2);
        Assert.Equal("reload", told[^1]);
    }
}
