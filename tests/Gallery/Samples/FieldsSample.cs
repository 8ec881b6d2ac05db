/*
 * Lays out a settings popup with sliders, switches, a text line and a choice, holding sample
 * values. Rows are placed by hand: a label from Named and the control beside it get the same y.
 */
using static Skirmish.Templates.Kit.Basics;
using static Skirmish.Templates.Kit.Fields;
using static Skirmish.Templates.Kit.Looks;
using static Skirmish.Templates.Kit.Places;

namespace Skirmish.Gallery.Samples;

/// What the player can set, to try out.
internal static class FieldsSample
{
    [Template("Samples/Fields")]
    private static void Settings(CanvasRoot page) => page.Has(
        Popup(Middle().Sized(940, 1100),
            Text(Title, Top(90), "SETTINGS"),
            Named("Music", 230), Slider(TopRight(302, 230), 0.7f),
            Named("Sounds", 350), Slider(TopRight(302, 350), 1),
            Named("Vibration", 470), Switch(TopRight(145, 470), isOn: true),
            Named("Hints", 590), Switch(TopRight(145, 590)),
            Named("Name", 720), Line(TopRight(330, 720), "Commander", mostLetters: 16),
            Named("Language", 850), Choice(TopRight(280, 850), "English", "Deutsch", "Français"),
            Press(Gold, Bottom(110), Text(OnButton, text: "OK"))));

    /// <summary>
    /// Pass the y of the control it belongs to: "Music" and its slider both use 230. Moving a row
    /// means changing both numbers.
    /// </summary>
    private static Component Named(string name, float y) => Text(Plain, TopLeft(220, y).Sized(300, 60), name).ToTheLeft();
}
