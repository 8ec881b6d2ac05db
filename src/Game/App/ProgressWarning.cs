using System.Collections.Concurrent;
using Skirmish.Framework.Messages;
using Skirmish.Framework.SceneObjects;
using Skirmish.Framework.Startup;

namespace Skirmish.App;

/// <summary>The popup shown when progress could not be loaded or saved.</summary>
public sealed class ProgressWarning : Component, IProgressMessage
{
    public Label messageLabel = null!;
    public Button closeButton = null!;

    protected override void OnEnabled() => closeButton.OnClick.Subscribe(_ => Object.Destroy()).UntilDisabled(this);

    /// <summary>Opens the popup whenever the preferences have queued an error message.</summary>
    public sealed class Observer : IInitializable
    {
        private static ConcurrentQueue<string> Reports => Host.Current.Preferences.ErrorMessages;

        public void Initialize() => Frames.Every.Where(_ => !Reports.IsEmpty).Subscribe(_ =>
        {
            var warning = Host.Current.Assets.Instantiate<ProgressWarning>("ProgressWarning.prefab");
            warning.Object.KeepAcrossSceneLoads();
            while (Reports.TryDequeue(out var report))
                warning.messageLabel.Text = $"{warning.messageLabel.Text}\n\n{report}".Trim();
        });
    }
}
