namespace Skirmish.Publisher.Languages;

/// Finds the fonts for what the game's own cannot write.
public interface IFontsController
{
    void Initialize(SystemLanguage systemLanguage);
}
