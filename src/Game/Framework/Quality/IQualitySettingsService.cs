namespace Skirmish.Framework.Quality;

/// Chooses how finely the world is drawn.
public interface IQualitySettingsService
{
    void SetRenderPipelineAsset(QualityConfigType configType);
}
