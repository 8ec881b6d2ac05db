namespace Skirmish.Framework.Container;

/// Marks the method by which a component takes the services that it needs, before it comes to life.
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
