using Messages;

namespace WordSort;

/// <summary>The addresses and salts of one server environment.</summary>
public partial interface IGameDefine
{
    /// <summary>Ends in "/", as the address of the files does: routes and names are appended.</summary>
    string GetApiBaseUrl();

    /// <summary>Tables, levels and pictures.</summary>
    string GetFileCdnUrl();

    string GetMessageBoxSocketUrl();
    string GetTrackGatewayUrl();
    string GetCustomerServiceUrl();
    string GetPrivacyPolicyUrl();
    string GetServiceTermsUrl();

    /// <summary>What the deletion of an account means.</summary>
    string GetAccountDeletionUrl();

    /// <summary>Joins the key of request bodies.</summary>
    string GetRequestSignSalt();

    /// <summary>What the picture server wants after an address to send a small picture, such as "?size=200"; most want nothing.</summary>
    string GetHeadThumbnailQuery() => "";
}

// The hosts are those of the deployment; ".example" reaches nobody, and the game is offline.

partial class GameDefineTest : IGameDefine
{
    public virtual string GetApiBaseUrl() => "https://lobby.test.wordsort.example/";
    public string GetFileCdnUrl() => "https://files.test.wordsort.example/";
    public virtual string GetMessageBoxSocketUrl() => "wss://push.test.wordsort.example/";
    public virtual string GetTrackGatewayUrl() => "https://track.test.wordsort.example/Tidewell";
    public virtual string GetCustomerServiceUrl() => "https://help.test.wordsort.example/#/chat";
    public string GetPrivacyPolicyUrl() => "https://www.test.wordsort.example/static/term/PrivacyPolicy.html";
    public string GetServiceTermsUrl() => "https://www.test.wordsort.example/static/term/ServiceTerm.html";
    public string GetAccountDeletionUrl() => "https://www.test.wordsort.example/static/term/AccountDeletionPolicy.html";
    public string GetRequestSignSalt() => LobbySecrets.Current.TestRequestSalt;
}

/// <summary>Has its own services, and shares files, pages and salt with the test environment.</summary>
sealed partial class GameDefineDev : GameDefineTest
{
    public override string GetApiBaseUrl() => "https://lobby.dev.wordsort.example/";
    public override string GetMessageBoxSocketUrl() => "wss://push.dev.wordsort.example/";
    public override string GetTrackGatewayUrl() => "https://track.dev.wordsort.example/Tidewell";
    public override string GetCustomerServiceUrl() => "https://help.dev.wordsort.example/#/chat";
}

public partial class GameDefineRelease : IGameDefine
{
    public virtual string GetApiBaseUrl() => "https://lobby.wordsort.example/";
    public virtual string GetFileCdnUrl() => "https://files.wordsort.example/";
    public virtual string GetMessageBoxSocketUrl() => "wss://push.wordsort.example/";
    public virtual string GetTrackGatewayUrl() => "https://track.wordsort.example/Tidewell";
    public virtual string GetCustomerServiceUrl() => "https://help.wordsort.example/#/chat";
    public virtual string GetPrivacyPolicyUrl() => "https://www.wordsort.example/static/term/PrivacyPolicy.html";
    public virtual string GetServiceTermsUrl() => "https://www.wordsort.example/static/term/ServiceTerm.html";
    public virtual string GetAccountDeletionUrl() => "https://www.wordsort.example/static/term/AccountDeletionPolicy.html";
    public string GetRequestSignSalt() => LobbySecrets.Current.ReleaseRequestSalt;
}

/// <summary>The release's chat, help, pages and salt with the services of the next version.</summary>
sealed partial class GameDefinePre : GameDefineRelease
{
    public override string GetApiBaseUrl() => "https://lobby.pre.wordsort.example/";
    public override string GetFileCdnUrl() => "https://storage.wordsort.example/ferrobolt3/pre/";
    public override string GetMessageBoxSocketUrl() => "wss://push.pre.wordsort.example/";
    public override string GetTrackGatewayUrl() => "https://track.pre.wordsort.example/Tidewell";
}
