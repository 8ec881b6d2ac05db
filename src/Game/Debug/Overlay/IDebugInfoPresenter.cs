using Skirmish.Framework.Presenters;

namespace Skirmish.Debug.Overlay;

/// <summary>Writes one switchable part of the information overlay.</summary>
public interface IDebugInfoPresenter : IPresenter<IDebugInfoPresenter.Data>
{
    /// <summary>Also the key of the stored switch.</summary>
    string Id { get; }

    public sealed record Data(IDebugTextView Text, CloudBuildData CloudBuildData) : IPresenterData;
}

public interface IDebugTextView
{
    string Id { get; }

    /// <param name="text">Lines like "Name: value".</param>
    void SetText(string text);
}

/// <summary>A part whose text is written again in every frame.</summary>
public abstract class UpdatedInfoPresenter : IDebugInfoPresenter
{
    private IDisposable? subscription;

    public abstract string Id { get; }

    public Task Show(IDebugInfoPresenter.Data data)
    {
        Dispose();
        subscription = Frames.Every.StartWith(0).Subscribe(_ => data.Text.SetText(GetText()));
        return Task.CompletedTask;
    }

    public void Dispose() => subscription?.Dispose();

    protected abstract string GetText();
}
