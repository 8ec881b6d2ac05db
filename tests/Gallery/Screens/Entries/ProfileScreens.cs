/*
 * Shows the player profile and its customization screen, with each entry opening the layouts
 * directly and, for the invalid name, typing into the returned one.
 */
using Skirmish.Ui.Profile;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Gallery.Screens.Entries;

internal static class ProfileScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Profile/Overview", game => game.Open<PlayerProfileLayout>()),
        new("Profile/LevelUp", game => game.Open<PlayerProfileLayout, PlayerProfileLayoutData>(new(true))) { Seconds = 0.5 },
        new("Profile/InvalidName", game =>
            game.Open<PlayerProfileLayout>().view.GetTextInput(TextInputRole.Unknown).InputField.Value = "A B"),
        new("Profile/Avatars", game =>
        {
            // Opened first so the customization layout comes up over the profile.
            game.Open<PlayerProfileLayout>();
            game.Open<PlayerCustomizationLayout>();
        }),
    ];
}
