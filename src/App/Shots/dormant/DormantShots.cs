using Engine;

namespace WordSort;

/// <summary>Windows to which nothing in the game leads.</summary>
static partial class Shots
{
    static partial void AddDormant(Dictionary<string, Action<Headless>> all)
    {
        Add("friends", SocialSamples.Friends);
        Add("friends-search", SocialSamples.SearchFriends);
        Add("friends-visitors", SocialSamples.Visitors);
        Add("guild-rows", SocialSamples.GuildRows);

        void Add(string name, Action open) => all[name] = game =>
        {
            HomeShots.Reach(game, 5);
            open();
            game.Run(1);
        };
    }
}
