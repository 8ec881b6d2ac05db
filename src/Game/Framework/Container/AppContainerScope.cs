namespace Skirmish.Framework.Container;

/// <summary>The lifetime of a registered service.</summary>
public enum AppContainerScope
{
    /// <summary>One instance, shared with child scopes.</summary>
    Singleton,

    /// <summary>A new instance for each resolve.</summary>
    Transient,

    /// <summary>One instance per scope.</summary>
    Cached,
}
