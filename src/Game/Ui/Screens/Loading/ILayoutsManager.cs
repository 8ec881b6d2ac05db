namespace Skirmish.Ui.Screens.Loading;

/// <summary>Creates, reuses and destroys screen instances.</summary>
public interface ILayoutsManager
{
    /// <summary>Uses the template version that the configuration selects.</summary>
    Task<T> GetLayout<T>(CancellationToken token) where T : BaseLayout;

    /// <summary>Returns null if the template's screen is not a <typeparamref name="T"/>.</summary>
    Task<T?> GetLayout<T>(string path, CancellationToken token) where T : BaseLayout;

    /// <summary>A full release destroys every instance of the screen's class; otherwise the last one is kept for reuse.</summary>
    void Release(BaseLayout layout, bool isFullRelease);

    /// <summary>Destroys this instance only.</summary>
    void Destroy(BaseLayout layout);
}
