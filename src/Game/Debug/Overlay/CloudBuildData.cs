using System.Reflection;

namespace Skirmish.Debug.Overlay;

/// <summary>What the build has written into the program.</summary>
public sealed record CloudBuildData(string BuildNumber, string SCMCommitId, string SCMBranch)
{
    private const int ShortIdLength = 7;
    private const string Unknown = "Unknown", BranchPrefix = "refs/heads/";

    /// <summary>The first characters of the commit id, and the branch.</summary>
    public string Revision => SCMCommitId.Length == 0 ? Unknown
        : $"{SCMCommitId[..Math.Min(ShortIdLength, SCMCommitId.Length)]} {SCMBranch.Replace(BranchPrefix, "")}".TrimEnd();

    /// <summary>The SDK appends the revision to the version, separated by a plus sign.</summary>
    public static CloudBuildData Read()
    {
        var program = Assembly.GetExecutingAssembly();
        var parts = (program.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? Unknown)
            .Split('+');
        var branch = program.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(entry => entry.Key == "Branch");
        return new CloudBuildData(parts[0], parts.Length > 1 ? parts[1] : "", branch?.Value ?? "");
    }
}
