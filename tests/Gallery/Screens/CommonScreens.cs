/*
 * Lists screens that belong to no feature, here an error message popup.
 */
using Skirmish.Framework.Messages;

namespace Skirmish.Gallery.Screens;

internal static class CommonScreens
{
    public static IEnumerable<ScreenEntry> All =>
    [
        new("Message", _ => ExceptionMessageView.Message("not_enough_currency")) { Seconds = 0.4 },
    ];
}
