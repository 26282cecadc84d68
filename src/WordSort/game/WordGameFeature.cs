namespace WordSort;

/// <summary>The puzzle, with the records of its levels.</summary>
sealed class WordGameFeature : Feature
{
    public override IBaseModule CreateModule() => new WordGameModule();

    public override void LoadData(bool force)
    {
        CustomLevelEventTracking.Instance.Initialize(force);
        WordPlayerDataMgr.Instance.Initialize(force);
    }
}
