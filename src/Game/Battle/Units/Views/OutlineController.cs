namespace Skirmish.Battle.Units.Views;

/// <summary>Removes a building's outlines at creation if outlines are switched off for the run.</summary>
public sealed class OutlineController : Component
{
    private static readonly HostLocal<bool> isEnabled = new(() => true);

    public Model[] meshOutlines = null!;

    /// <summary>Affects only objects that are created afterwards.</summary>
    public static new bool IsEnabled
    {
        get => isEnabled.Value;
        set => isEnabled.Value = value;
    }

    protected override void OnCreated()
    {
        if (IsEnabled) return;
        foreach (var model in meshOutlines) model.Look.OutlineColor = Color.Clear;
    }
}
