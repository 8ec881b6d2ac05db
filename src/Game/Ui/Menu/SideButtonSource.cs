using Skirmish.Data.Settings;
using Skirmish.Ui.Screens;

namespace Skirmish.Ui.Menu;

/// <param name="Id">The id that <see cref="MainLayoutConfig"/> assigns to a column.</param>
/// <param name="Create">Instantiates the button under the given column, renders it and initializes it.</param>
public sealed record SideButtonSource(string Id, Func<SceneObject, CommonUiData, MainButton> Create)
{
    /// <param name="setUp">Calls <see cref="MainButton.Render"/> and the button's own initialization.</param>
    public static SideButtonSource FromTemplate<T>(
        string id, string templateKey, Action<T, CommonUiData> setUp)
        where T : MainButton => new(id, (column, ui) =>
    {
        var button = Host.Current.Assets.Instantiate<T>(templateKey, column);
        setUp(button, ui);
        return button;
    });
}
