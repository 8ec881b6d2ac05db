/*
 * Each presenter writes its text once in Show and returns a completed task, so there is nothing
 * for Dispose to release. The texts have the form "name: value", which DebugLineView splits into
 * its two labels.
 */
using Skirmish.Publisher.Configs;

namespace Skirmish.Debug.Overlay;

public sealed class GitDataInfoPresenter : IDebugInfoPresenter
{
    public string Id => "git_data";

    public Task Show(IDebugInfoPresenter.Data data)
    {
        data.Text.SetText($"Revision: {data.CloudBuildData.Revision}");
        return Task.CompletedTask;
    }

    public void Dispose() { }
}

public sealed class BuildNumberInfoPresenter : IDebugInfoPresenter
{
    public string Id => "build_number";

    public Task Show(IDebugInfoPresenter.Data data)
    {
        data.Text.SetText($"Build: {data.CloudBuildData.BuildNumber}");
        return Task.CompletedTask;
    }

    public void Dispose() { }
}

public sealed class ConfigVersionInfoPresenter(IConfigManager configManager) : IDebugInfoPresenter
{
    public string Id => "config_version";

    public Task Show(IDebugInfoPresenter.Data data)
    {
        // Read only when the overlay opens; a later version appears after it is opened again.
        data.Text.SetText($"Config: {configManager.GetConfigVersion()}");
        return Task.CompletedTask;
    }

    public void Dispose() { }
}
