using System.Reactive.Disposables;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;

namespace Skirmish.Battle.Tutorial;

public abstract class BaseTutorialAction(ITutorialActionData record)
{
    /// <summary>Plays the step and removes what it has shown, also when it is cancelled.</summary>
    public abstract Task Invoke(TutorialActionData data);

    public virtual ITutorialActionData GetTutorialActionData() => record;

    /// <summary>Returns the default for a blank asset key.</summary>
    protected static string GetKey(string? key, string defaultKey) => string.IsNullOrWhiteSpace(key) ? defaultKey : key;

    /// <summary>Instantiates a template that is destroyed when <paramref name="views"/> is disposed.</summary>
    protected static T Show<T>(string key, SceneObject? parent, CompositeDisposable views) where T : Component
    {
        var view = Host.Current.Assets.Instantiate<T>(key, parent);
        views.Add(Disposable.Create(() =>
        {
            if (view.IsAlive()) view.Object.Destroy();
        }));
        return view;
    }

    protected static TutorialPopup ShowPopup(
        TutorialPopupData texts, CanvasRoot canvas, CompositeDisposable views, string prefab = TutorialPopup.DefaultPrefab)
    {
        var popup = Show<TutorialPopup>(prefab, canvas.Object, views);
        popup.Title.Text = TarnWrapper.LocalizationManager.GetLocalizedString(texts.Title ?? "");
        // The text of the airstrike contains its numbers.
        var (ability, data) = Db.Instance.AbilitiesStorage.Abilities.FirstOrDefault();
        popup.Body.Text = TarnWrapper.LocalizationManager.Format(texts.Body ?? "", data.Damage, ability?.Price);
        return popup;
    }
}
