namespace Skirmish.Publisher.Languages;

/// A font file that may be installed, by its name without the ending, and the languages that want it; none are all.
public sealed record TextFontData(string Name, params SystemLanguage[] SupportLanguages)
{
    public bool IsDefault => SupportLanguages.Length == 0;
}
