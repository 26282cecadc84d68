/*
 * Checks that PostBytes delivers a picture to the upload address given out by the lobby, where it
 * can be fetched back unchanged, and refuses an address with plain http.
 */
namespace WordSort.Tests;

public sealed partial class RequestTests
{
    [Fact]
    public void A_picture_goes_to_the_address_that_was_given_out_and_never_in_the_clear()
    {
        kept.SignInAtLobby();
        var place = kept.Await(LobbyApi.GetFileUploadUrl()).result!;
        byte[] picture = [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A, 1, 2, 3];
        Assert.True(kept.Await(LobbyClient.PostBytes(place.uploadUrl, picture)));
        using var http = kept.Game.World.Device.Network.OpenHttp(TimeSpan.FromMinutes(1), 100);
        Assert.Equal(picture, kept.Await(http.GetByteArrayAsync(place.fileUr)));
        // The refusal is an exception for the caller and leaves nothing in the error log, as the
        // last check shows.
        Assert.Throws<LobbyFailure>(() => kept.Await(LobbyClient.PostBytes("http://pictures.example/1.png", picture)));
        Assert.Empty(kept.Game.Errors);
    }
}
