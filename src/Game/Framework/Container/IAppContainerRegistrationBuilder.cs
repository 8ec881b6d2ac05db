namespace Skirmish.Framework.Container;

/// Says more about one registration.
public interface IAppContainerRegistrationBuilder
{
    IAppContainer Container { get; }

    IAppContainerRegistrationBuilder As<T>() => As(typeof(T));
    IAppContainerRegistrationBuilder As<T1, T2>() => As(typeof(T1), typeof(T2));
    IAppContainerRegistrationBuilder As<T1, T2, T3>() => As(typeof(T1), typeof(T2), typeof(T3));
    IAppContainerRegistrationBuilder As(params Type[] types);
    IAppContainerRegistrationBuilder AsSelf();
    IAppContainerRegistrationBuilder AsImplementedInterfaces();

    /// Gives the constructor's argument of that type this value.
    IAppContainerRegistrationBuilder WithParameter(Type type, object value);
    IAppContainerRegistrationBuilder WithParameter<T>(T value) where T : notnull => WithParameter(typeof(T), value);

    /// Has what answers for `T` made as soon as the container is built.
    IAppContainerRegistrationBuilder NonLazy<T>() => this.NonLazy<T>(Container);
}
