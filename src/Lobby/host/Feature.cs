using Messages;
using Microsoft.AspNetCore.Http;
using ProtoBuf;

namespace Lobby;

/// <summary>
/// One part of the lobby: a class with a constructor that takes the <see cref="Lobby"/> is found by itself. Requests are answered one
/// at a time, each in one transaction of the store, so keep in fields only what may be forgotten at any moment.
/// </summary>
public abstract class Feature
{
    internal List<Route> Routes { get; } = [];
    internal Dictionary<string, (Func<HttpContext, Task> Answer, bool IsForBrowsers)> Pages { get; } = [];

    /// <summary>Called once, before the first request: names what the feature answers.</summary>
    public abstract void Serve();

    /// <summary>An account is gone, with all that was kept under its number: whatever else is kept of it goes too.</summary>
    public virtual void Drop(Account player) { }

    /// <summary>Answers players who are signed in. "success" is set for every answer that is given back; throw a <see cref="Refusal"/> for the rest.</summary>
    protected void Answer<TRequest, TReply>(string route, Func<Account, TRequest, TReply> answer)
        where TRequest : class, IExtensible, new() where TReply : class, IExtensible, IReply, new() =>
        Routes.Add(new Route<TRequest, TReply>(route, Open: false, (player, asked) => answer(player!, asked)));

    /// <summary>The same for the game's tracking, which has a gateway of its own.</summary>
    protected void AnswerTracking<TRequest, TReply>(string route, Func<Account, TRequest, TReply> answer)
        where TRequest : class, IExtensible, new() where TReply : class, IExtensible, IReply, new() =>
        Routes.Add(new Route<TRequest, TReply>(route, Open: false, (player, asked) => answer(player!, asked)) { IsTracking = true });

    /// <summary>Answers everybody: who signs in has no token yet.</summary>
    protected void AnswerAll<TRequest, TReply>(string route, Func<TRequest, TReply> answer)
        where TRequest : class, IExtensible, new() where TReply : class, IExtensible, IReply, new() =>
        Routes.Add(new Route<TRequest, TReply>(route, Open: true, (_, asked) => answer(asked)));

    /// <summary>
    /// What is no message: files, pages, sockets. Nothing is checked and no transaction runs; <see cref="Lobby.Alone"/> begins one.
    /// </summary>
    /// <param name="path">ends in "/" for everything below it</param>
    /// <param name="isForBrowsers">who asks needn't know the lobby's key</param>
    protected void Page(string path, Func<HttpContext, Task> answer, bool isForBrowsers = false) => Pages.Add(path, (answer, isForBrowsers));
}
