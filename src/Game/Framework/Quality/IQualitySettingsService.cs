namespace Skirmish.Framework.Quality;

/// <summary>Selects the rendering quality profile for the current device and screen.</summary>
public interface IQualitySettingsService
{
    void SetRenderPipelineAsset(QualityConfigType configType);

    /// <summary>Uses a profile for every context, now and after a restart.</summary>
    void Choose(Engine.Rendering.Quality profile);
}
