using Skirmish.AutoBattle.Preview;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>Switches between the scene's camera and the one of the entry screen's world.</summary>
internal sealed class PreviewCameraSwitch
{
    private const string MainTag = "MainCamera";

    private Camera? coreCamera;

    /// <summary>Set by <see cref="Initialize"/>.</summary>
    public AutoBattlerPreview Preview { get; private set; } = null!;

    /// <summary>Waits until the start-up has created the world.</summary>
    public async Task Initialize()
    {
        if (Preview?.IsAlive() != true) Preview = await GetAutoBattlerPreview();
    }

    public void SwitchToAutoBattlerCamera()
    {
        coreCamera = Host.Current.Scenes.FindAll<Camera>(includeInactive: true)
            .FirstOrDefault(camera => camera.Object.Tag == MainTag && camera != Preview.AutoBattlerCamera);
        if (coreCamera != null) coreCamera.IsEnabled = false;
        Preview.SetCameraObjectsActive(true);
    }

    /// <summary>Returns false if the entry screen's world was not shown.</summary>
    public bool SwitchToCoreCamera()
    {
        if (Preview is not { Object.IsActive: true }) return false;
        Preview.SetCameraObjectsActive(false);
        if (coreCamera?.IsAlive() == true) coreCamera.IsEnabled = true;
        return true;
    }

    private static async Task<AutoBattlerPreview> GetAutoBattlerPreview()
    {
        if (!AutoBattlerPreview.IsCreated) await Frames.Until(() => AutoBattlerPreview.IsCreated);
        return Host.Current.Scenes.Find<AutoBattlerPreview>(includeInactive: true)!;
    }
}
