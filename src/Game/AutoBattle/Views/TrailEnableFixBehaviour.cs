using Skirmish.Engine.Rendering.Effects;

namespace Skirmish.AutoBattle.Views;

/// <summary>Starts the trails one frame after the object is enabled, so that none leads from its former place to the new one.</summary>
public sealed class TrailEnableFixBehaviour : Component
{
    public Trail[] trails = [];

    protected override void OnEnabled()
    {
        SetEnabled(false);
        EnableTrails().Forget();
    }

    protected override void OnDisabled()
    {
        foreach (var trail in trails) trail.Clear();
    }

    private async Task EnableTrails()
    {
        await Frames.Next(DisableToken);
        SetEnabled(true);
    }

    private void SetEnabled(bool isEnabled)
    {
        foreach (var trail in trails) trail.IsEnabled = isEnabled;
    }
}
