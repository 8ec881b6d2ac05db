namespace Skirmish.Publisher.Tools;

/// <summary>The cell separator. <see cref="Auto"/> infers it from the file extension.</summary>
public enum Delimiter { Auto, Comma, Tab }

public static class DelimiterExtensions
{
    public static char ToChar(this Delimiter delimiter) => delimiter switch
    {
        Delimiter.Comma => ',',
        Delimiter.Tab => '\t',
        _ => throw new ArgumentException($"Could not return char of Delimiter.{delimiter}."),
    };
}
