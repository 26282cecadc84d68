using wordmsg.game;

namespace WordSort;

public sealed partial class SupportMgr
{
    /// <summary>Answers to frequent questions, as a file of the lobby. No lobby has one.</summary>
    public FaqInfo? faqInfo;

    public string GetFaqUrl() => faqInfo?.ossUrl ?? "";
    public int GetFeedbackRed() => feedBackRed;

    /// <summary>The player may have read answers.</summary>
    public Task RefreshFeedback() => Task.CompletedTask;

    /// <summary>Brings a file to support.</summary>
    public async Task UploadFile(byte[] bytes)
    {
        var place = await LobbyApi.GetFileUploadUrl().ToTask();
        await LobbyClient.PostBytes(place.result!.uploadUrl, bytes).ToTask();
    }

    public bool HasNewerVersion(Module module) => Newer(module) != null;
}
