using System.Net;
using System.Net.Sockets;
using System.Text;

namespace WordSort;

/// <summary>For a report on a connection that fails.</summary>
public static class DNSResolver
{
    /// <summary>What this computer finds under a name, a line for each address.</summary>
    public static async Task<string> Resolve(string domain)
    {
        var report = new StringBuilder().AppendLine($"Start Resolving {domain}...");
        try
        {
            var host = await Dns.GetHostEntryAsync(domain);
            foreach (var address in host.AddressList)
            {
                report.AppendLine($"IP Address: {address} , AddressFamily: {address.AddressFamily} , host : {host.HostName}");
                foreach (var alias in host.Aliases) report.AppendLine($"ResolveIPAddress Record Host: {host.HostName}, Priority: {alias}");
            }
        }
        catch (SocketException failure) { report.AppendLine($"Error resolving IP address for domain {domain}: {failure.Message}"); }
        return report.AppendLine($"End Resolve {domain}...").ToString();
    }
}
