using Skirmish.Publisher.Configs;

namespace Skirmish.Debug.Overlay;

public sealed class GitDataInfoPresenter : IDebugInfoPresenter
{
    private readonly CloudBuildData build = CloudBuildData.Read();

    public string Id => "git_data";

    public IReadOnlyList<DebugInfo> Read() => [new("Revision", build.Revision)];
}

public sealed class BuildNumberInfoPresenter : IDebugInfoPresenter
{
    private readonly CloudBuildData build = CloudBuildData.Read();

    public string Id => "build_number";

    public IReadOnlyList<DebugInfo> Read() => [new("Build", build.BuildNumber)];
}

public sealed class ConfigVersionInfoPresenter(IConfigManager configs) : IDebugInfoPresenter
{
    public string Id => "config_version";

    public IReadOnlyList<DebugInfo> Read() => [new("Config", configs.GetConfigVersion())];
}
