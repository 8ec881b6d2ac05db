namespace Skirmish.Framework.Container;

/// <summary>Fluent configuration of one registration.</summary>
public interface IAppContainerRegistrationBuilder
{
    IAppContainer Container { get; }

    IAppContainerRegistrationBuilder As<T>() => As(typeof(T));
    IAppContainerRegistrationBuilder As<T1, T2>() => As(typeof(T1), typeof(T2));
    IAppContainerRegistrationBuilder As<T1, T2, T3>() => As(typeof(T1), typeof(T2), typeof(T3));
    IAppContainerRegistrationBuilder As(params Type[] types);
    IAppContainerRegistrationBuilder AsSelf();
    IAppContainerRegistrationBuilder AsImplementedInterfaces();

    /// <summary>Supplies the value for the constructor parameter of that type.</summary>
    IAppContainerRegistrationBuilder WithParameter(Type type, object value);
    IAppContainerRegistrationBuilder WithParameter<T>(T value) where T : notnull => WithParameter(typeof(T), value);

    /// <summary>Resolves <typeparamref name="T"/> right after the container is built.</summary>
    IAppContainerRegistrationBuilder NonLazy<T>() => this.NonLazy<T>(Container);
}
