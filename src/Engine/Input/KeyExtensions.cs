namespace Skirmish.Engine.Input;

public static class KeyExtensions
{
    /// <summary>The name as printed on the keyboard.</summary>
    public static string Caption(this Key key) =>
        key is >= Key.Digit0 and <= Key.Digit9 ? $"{key - Key.Digit0}" : $"{key}";
}
