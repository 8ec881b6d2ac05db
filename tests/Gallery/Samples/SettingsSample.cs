/*
 * Shows a settings dialog that pairs each label with a different kind of input, covering sliders,
 * toggles on and by default, a text field limited to 16 characters and a dropdown with three
 * languages.
 */
using static Skirmish.Templates.Kit.Places;
using static Skirmish.Templates.Kit.Theme;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Gallery.Samples;

internal static class SettingsSample
{
    [Template("Samples/Settings")]
    private static void Settings(CanvasRoot page) => page.Has(Dialog(Blue, "SETTINGS", CloseButton(),
        SettingRow("Music", Slider(0.7f)),
        SettingRow("Sounds", Slider(1)),
        SettingRow("Vibration", Toggle(isOn: true)),
        SettingRow("Hints", Toggle()),
        SettingRow("Name", TextField("Commander", maxLength: 16)),
        SettingRow("Language", Dropdown("English", "Deutsch", "Français")),
        Button(Gold, "OK")));
}
