namespace Skirmish.Publisher.Languages;

/// <summary>Loads fallback fonts for characters that the game's font lacks.</summary>
public interface IFontsController
{
    void Initialize(SystemLanguage systemLanguage);
}
