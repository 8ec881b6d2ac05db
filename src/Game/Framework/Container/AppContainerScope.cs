namespace Skirmish.Framework.Container;

/// How long what the container makes is used again.
public enum AppContainerScope
{
    /// One for the container.
    Singleton,

    /// A new one at every request.
    Transient,

    /// One for each scope.
    Cached,
}
