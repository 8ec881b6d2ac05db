namespace Skirmish.Engine.Device;

/// <summary>Calls native code on a phone: Java on Android, Objective-C on iOS.</summary>
public interface IPhoneCalls
{
    /// <summary>The activity in the foreground on Android, which many functions take. Null on iOS.</summary>
    object? CurrentActivity { get; }

    /// <param name="className">Empty for a plain function.</param>
    /// <param name="method">A static method without a result.</param>
    /// <param name="arguments">The arguments in their order.</param>
    void CallStatic(string className, string method, params object?[] arguments);

    /// <summary>Reads a static integer field.</summary>
    int GetStatic(string className, string field);
}
