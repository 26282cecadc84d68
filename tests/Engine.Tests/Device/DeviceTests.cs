/*
 * Checks which addresses a device agrees to open, and which country it derives from a culture.
 */
using System.Globalization;

namespace Engine.Tests;

public class DeviceTests
{
    [Theory]
    [InlineData("https://example.org/help?language=1&red=0", true)]
    [InlineData("mailto:help@example.org?subject=Hello%20there", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.org", false)]
    [InlineData("; reboot", false)]
    public void Only_web_and_mail_addresses_open(string address, bool opens)
    {
        var device = new Device(new DeviceInfo("Game", "org.example.game", "1.0"));
        Assert.Equal(opens, device.OpenAddress(address));
        // A refused address must leave no trace, and an opened one is kept exactly as it was
        // written.
        Assert.Equal(opens ? address : null, device.OpenedAddress?.OriginalString);
    }

    /// <summary>
    /// Only ar-EG names a country. The 001 in en-001 stands for the world, and "fr" and the
    /// invariant culture have no region, so these three fall back to US.
    /// </summary>
    [Theory]
    [InlineData("ar-EG", "EG")]
    [InlineData("en-001", "US")]
    [InlineData("fr", "US")]
    [InlineData("", "US")]
    public void The_region_is_always_a_country(string culture, string region) =>
        Assert.Equal(region, DeviceInfo.RegionOf(CultureInfo.GetCultureInfo(culture)));
}
