using Skirmish.Framework.Container;
using Skirmish.Framework.SceneObjects;

namespace Skirmish.App;

/// Tells the player that progress could not be read, or cannot be saved.
public sealed class ProgressWarning : Component
{
    public Label reports = null!;
    public Button close = null!;

    protected override void Enabled() => close.Clicked.Subscribe(_ => Object.Destroy()).UntilDisabled(this);

    /// Watches over the whole game.
    public sealed class Observer : IInitializable
    {
        private int told;

        private static IReadOnlyList<string> Reports => Host.Current.Preferences.Reports;

        public void Initialize() => Frames.Watch(() => Reports.Count).Where(count => count > told).Subscribe(count =>
        {
            var warning = Host.Current.Assets.Instantiate<ProgressWarning>("ProgressWarning.prefab");
            warning.Object.KeepAcrossSceneLoads();
            warning.reports.Text = string.Join("\n\n", Reports.Skip(told));
            told = count;
        });
    }
}
