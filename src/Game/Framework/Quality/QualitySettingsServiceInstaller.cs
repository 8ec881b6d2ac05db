using Skirmish.Framework.Container;

namespace Skirmish.Framework.Quality;

public static class QualitySettingsServiceInstaller
{
    public static void Install(IAppContainer container) =>
        container.Register<QualitySettingsService>().As<IQualitySettingsService, IInitializable>();
}
