using Engine;

namespace WordSort;

/// <summary>Hands on to the win screen what its animations call.</summary>
public sealed class WordGameOverUIAnimEvent : Component
{
    public Action? OnCollectedWordsShow, OnAnimOver, OnRefreshStreakNum, OnFlyEffect;

    public void CollectedWordsShow() => OnCollectedWordsShow?.Invoke();
    public void AnimOver() => OnAnimOver?.Invoke();
    public void RefreshStreakNum() => OnRefreshStreakNum?.Invoke();
    public void FlyEffect() => OnFlyEffect?.Invoke();
}
