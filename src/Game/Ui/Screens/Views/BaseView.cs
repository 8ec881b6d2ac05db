namespace Skirmish.Ui.Screens.Views;

public interface IViewRender<in TData>
{
    void Render(TData data);
}

public interface IApply<in TData>
{
    /// <summary>
    /// Whether the view can show the data. It is called on the template, so it must not depend on run-time state.
    /// </summary>
    bool IsApply(TData data);
}

public record BaseViewData(CommonUiData CommonUiData);

/// <summary>A small view of one record, such as a reward card or a price button.</summary>
public abstract class BaseView<TData> : Control, IViewRender<TData>, IApply<TData> where TData : BaseViewData
{
    public LocalizationComponent[] localizationComponents = [];

    public virtual void Render(TData data)
    {
        foreach (var text in localizationComponents) text.Localize(data.CommonUiData.LocalizationManager);
    }

    public abstract bool IsApply(TData data);
}

/// <summary>View templates, in the order in which a factory tries them.</summary>
public abstract record BaseViewsAsset<TView>(IReadOnlyList<TView> Views);
