namespace Skirmish.Framework.Quality;

/// <summary>Selects the rendering quality profile for the current device and screen.</summary>
public interface IQualitySettingsService
{
    void SetRenderPipelineAsset(QualityConfigType configType);
}
