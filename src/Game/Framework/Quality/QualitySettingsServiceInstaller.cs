/*
 * Registers one service class under two interfaces, so that consumers and the startup sequence
 * both reach it through the container.
 */
using Skirmish.Framework.Container;
using Skirmish.Framework.Startup;

namespace Skirmish.Framework.Quality;

public static class QualitySettingsServiceInstaller
{
    public static void Install(IAppContainer container) =>
        container.Register<QualitySettingsService>().As<IQualitySettingsService, IInitializable>();
}
