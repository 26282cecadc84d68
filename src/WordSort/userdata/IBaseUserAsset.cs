namespace WordSort;

/// <summary>Something of the player's that the lobby keeps too, whatever is in it.</summary>
public interface IBaseUserAsset
{
    /// <summary>The lobby has not been sent what is here.</summary>
    bool HasChanged { get; set; }

    /// <summary>Sends all of it, when it has changed and the lobby can be reached. Nobody waits for the answer.</summary>
    void Upload();

    /// <returns>false when what was kept could not be read, and a new player's has taken its place</returns>
    bool Reload();
}
