using Engine;

namespace WordSort;

/// <summary>Tells the win window what its animations call at their key frames.</summary>
public sealed class WordGameOverUIAnimEvent : Component
{
    public Action? OnCollectedWordsShow, OnAnimOver, OnRefreshStreakNum, OnFlyEffect;

    public void CollectedWordsShow() => OnCollectedWordsShow?.Invoke();
    public void AnimOver() => OnAnimOver?.Invoke();
    public void RefreshStreakNum() => OnRefreshStreakNum?.Invoke();
    public void FlyEffect() => OnFlyEffect?.Invoke();
}
