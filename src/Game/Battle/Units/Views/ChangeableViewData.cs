using Skirmish.Framework.Audio;

namespace Skirmish.Battle.Units.Views;

public enum ChangeableViewType { Active, Destroyed }

/// <summary>One look of a <see cref="ChangeableViewComponent"/>.</summary>
public sealed record ChangeableViewData(ChangeableViewType ChangeableViewType)
{
    public SceneObject[] ViewToEnable { get; init; } = [];
    public SceneObject[] ViewToDisable { get; init; } = [];

    /// <summary>First deactivates the objects of all looks.</summary>
    public bool IsDisableOtherView { get; init; }

    public AudioKey[] AudioKeys { get; init; } = [];
    public Particles[] ParticleSystems { get; init; } = [];
}
