namespace Skirmish.Publisher.Languages;

/// <summary>A system font's file name without extension, and the languages that use it. No languages means all.</summary>
public sealed record TextFontData(string Name, params SystemLanguage[] SupportLanguages)
{
    public bool IsDefault => SupportLanguages.Length == 0;
}
