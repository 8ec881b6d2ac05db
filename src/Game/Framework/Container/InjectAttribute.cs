namespace Skirmish.Framework.Container;

/// <summary>
/// Marks a component method whose parameters the container resolves. It runs before the new component's lifecycle callbacks, base
/// class first, and may be private.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
