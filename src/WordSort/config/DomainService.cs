namespace WordSort;

/// <summary>Other addresses of the lobby, for networks that block the usual ones.</summary>
public sealed class DomainService : IBaseService
{
    public void Initialize() => Unavailable.Note("other addresses of the lobby");
}
