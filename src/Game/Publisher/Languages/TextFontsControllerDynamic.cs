namespace Skirmish.Publisher.Languages;

/// <summary>Also adds further files of the same name, which may hold other characters.</summary>
public sealed class TextFontsControllerDynamic(FontList fonts, TextFontData[]? fallbackFonts = null)
    : TextFontsController(fonts, fallbackFonts)
{
    protected override string GetId(string file) => file;
}
