/*
 * Shows an exception message as a toast and gives the view its label.
 */
using Skirmish.Framework.Messages;
using static Skirmish.Templates.Kit.UiKit;

namespace Skirmish.Templates.Framework;

internal static class MessageLine
{
    [Template("MessageLine")]
    private static void Message(ExceptionMessageView view) => view.Has(Toast(view.label = Text()));
}
