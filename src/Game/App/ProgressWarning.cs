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

    /// <summary>
    /// Shows the error messages that the preferences queue. Runs before the log-in, because a message about damaged progress
    /// explains the question which save to keep.
    /// </summary>
    public sealed class Observer : IBeforeInitializableAsync
    {
        private static ConcurrentQueue<string> Reports => Host.Current.Preferences.ErrorMessages;

        public Task Initialize()
        {
            Frames.Every.Where(_ => !Reports.IsEmpty).Subscribe(_ => Show());
            return Task.CompletedTask;
        }

        private static void Show()
        {
            var warning = Host.Current.Scenes.Find<ProgressWarning>();
            if (warning == null)
            {
                warning = Host.Current.Assets.Instantiate<ProgressWarning>("ProgressWarning.prefab");
                warning.Object.KeepAcrossSceneLoads();
            }
            while (Reports.TryDequeue(out var report))
                warning.messageLabel.Text = $"{warning.messageLabel.Text}\n\n{report}".Trim();
        }
    }
}
