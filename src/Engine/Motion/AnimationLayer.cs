using System.Numerics;

namespace Engine;

/// <summary>What an animator was asked to play.</summary>
readonly record struct AnimationPlay(Animation Animation, bool Loop, float Mix, Action? Done);

/// <summary>One animation that runs, with those queued behind it.</summary>
sealed class AnimationLayer(Animator animator)
{
    /// <summary>A value that is led through a track, or back to where it was before when there is no track any more.</summary>
    readonly record struct Lead(string Id, EngineObject Target, ValueAccess Access, AnimationTrack? Track, AnimatedValue Rest, AnimatedValue From, Action<AnimatedValue> Set);

    readonly List<Lead> leads = [];
    readonly Queue<AnimationPlay> queue = new();
    AnimationPlay play;
    bool running;
    float time, mixed;

    /// <summary>The calls that lie behind the present time.</summary>
    int called;

    /// <summary>Grows whenever something else is played, so that a call which does so ends what called it.</summary>
    int changes;

    /// <summary>Null also while all just goes back to rest.</summary>
    public Animation? Playing => running && play.Animation.Path != "" ? play.Animation : null;

    public void Play(AnimationPlay next, float from)
    {
        queue.Clear();
        Begin(next, from * next.Animation.Length);
    }

    public void Queue(AnimationPlay next)
    {
        if (running) queue.Enqueue(next);
        else Play(next, 0);
    }

    void Begin(AnimationPlay next, float at)
    {
        changes++;
        var (tracks, calls) = (next.Animation.Tracks, next.Animation.Calls);
        var before = leads.FindAll(static lead => lead.Target.Alive());
        leads.Clear();
        foreach (var lead in before)
            if (!Array.Exists(tracks, track => track.Id == lead.Id)) leads.Add(lead with { Track = null, From = lead.Access.Get(lead.Target) });
        foreach (var track in tracks)
        {
            if (animator.Target(track.Object, track.Access.Component, track.Place) is not { } target) continue;
            var now = track.Access.Get(target);
            var last = before.FindIndex(lead => lead.Id == track.Id && lead.Target == target);
            leads.Add(new(track.Id, target, track.Access, track, last < 0 ? now : before[last].Rest, now, track.Access.Setter(target)));
        }
        (play, time, mixed, running) = (next, at, 0, true);
        called = calls.Count(call => animator.Speed < 0 ? call.At <= at : call.At < at);
        Show();
    }

    public void Step(float seconds)
    {
        if (!running) return;
        var (now, length, forward) = (changes, play.Animation.Length, seconds > 0);
        mixed += Math.Abs(seconds);
        time += seconds;
        var beyond = forward ? time - length : -time;
        var ends = beyond >= 0 && (!play.Loop || queue.Count > 0 || length <= 0);
        var rounds = ends || beyond < 0 ? 0 : 1 + (int)(beyond / length);
        time = Math.Clamp(time - (forward ? rounds : -rounds) * length, 0, length);
        Show();
        // However long the frame was, every call comes, in its order.
        for (; rounds > 0 && now == changes; rounds--)
        {
            CallUpTo(forward ? length : 0, forward);
            if (now == changes) called = forward ? 0 : play.Animation.Calls.Length;
        }
        if (now == changes) CallUpTo(time, forward);
        if (ends && now == changes) End(beyond);
    }

    void CallUpTo(float end, bool forward)
    {
        var (now, calls) = (changes, play.Animation.Calls);
        while (now == changes && (forward ? called < calls.Length && calls[called].At <= end : called > 0 && calls[called - 1].At >= end))
            animator.Call(forward ? calls[called++] : calls[--called]);
    }

    void End(float beyond)
    {
        var now = changes;
        running = false;
        try { play.Done?.Invoke(); }
        catch (Exception failure) { Log.Exception(failure, $"end of {play.Animation} on {animator}"); }
        if (now == changes && queue.TryDequeue(out var next)) Begin(next, animator.Speed < 0 ? next.Animation.Length - beyond : beyond);
    }

    void Show()
    {
        var now = changes;
        var mix = play.Loop ? play.Mix : Math.Min(play.Mix, play.Animation.Length);
        var weight = mix > 0 ? Math.Min(1, mixed / mix) : 1;
        // What is shown may switch objects, and so play something else.
        for (var i = 0; i < leads.Count && now == changes; i++)
        {
            var lead = leads[i];
            if (!lead.Target.Alive()) continue;
            var value = lead.Track?.At(time) ?? lead.Rest;
            lead.Set(weight < 1 ? value with { Numbers = Vector4.Lerp(lead.From.Numbers, value.Numbers, weight) } : value);
        }
        if (weight == 1 && now == changes) leads.RemoveAll(static lead => lead.Track == null);
    }

    /// <summary>Ends all, and puts every value back where it was.</summary>
    public void Reset()
    {
        changes++;
        running = false;
        queue.Clear();
        foreach (var lead in leads.ToArray())
            if (lead.Target.Alive()) lead.Set(lead.Rest);
        leads.Clear();
    }
}
