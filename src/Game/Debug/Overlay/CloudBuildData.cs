using System.Reflection;

namespace Skirmish.Debug.Overlay;

/// <summary>What the build has written into the program.</summary>
public sealed record CloudBuildData(string BuildNumber, string SCMCommitId)
{
    private const int ShortIdLength = 7;
    private const string Unknown = "Unknown";

    /// <summary>The first characters of the source revision.</summary>
    public string ShortCommitId =>
        SCMCommitId.Length == 0 ? Unknown : SCMCommitId[..Math.Min(ShortIdLength, SCMCommitId.Length)];

    /// <summary>The SDK appends the revision to the version, separated by a plus sign.</summary>
    public static CloudBuildData Read()
    {
        var parts = (Assembly.GetExecutingAssembly().GetCustomAttribute<AssemblyInformationalVersionAttribute>()
            ?.InformationalVersion ?? Unknown).Split('+');
        return new CloudBuildData(parts[0], parts.Length > 1 ? parts[1] : "");
    }
}
