/*
 * Wraps the console's calls so that a caller names a group once and each element it adds lands
 * there. The struct holds nothing but the name, so two values with the same name add to the same
 * group.
 */
using System.Globalization;
using Skirmish.Debug.Console;

namespace Skirmish.Debug.Menu;

/// <summary>Short forms for adding elements to one group of the console.</summary>
internal readonly record struct ConsoleGroup(string Name)
{
    private const float DropdownHeight = 400;

    public void Button(string label, Action click) => DebugConsole.AddButton(label, click).SetGroup(Name);

    /// <summary>
    /// Nothing waits for the task: the console only sees a plain action that starts it.
    /// </summary>
    public void Button(string label, Func<Task> click) => Button(label, () => click().Forget());

    public void Toggle(string label, Func<bool> read, Action<bool> write) =>
        DebugConsole.AddToggle(label, read(), write, read).SetGroup(Name);

    public void Dropdown(string label, IReadOnlyList<string> options, string selected, Action<string> choose) =>
        DebugConsole.AddDropdown(label, options, choose, DropdownHeight, selected).SetGroup(Name);

    public void Input(string label, Action<string> apply) =>
        DebugConsole.AddInput(label, text => apply(text.Trim())).SetGroup(Name);

    /// <summary>
    /// Text that is no integer reaches the action as 0, because ParseToInt turns it into 0.
    /// </summary>
    public void NumberInput(string label, Action<int> apply) => Input(label, text => apply(DebugRenderer.ParseToInt(text)));

    /// <summary>One button for each amount, labelled like "+10,000 Coins".</summary>
    public void Amounts(string unit, Action<int> add, params ReadOnlySpan<int> amounts)
    {
        // With "Coins", 1000 is labelled "+1000 Coins", 10000 "+10,000 Coins" and -100000
        // "-100,000 Coins"; the minus sign comes from the number itself.
        foreach (var amount in amounts) Button($"{Format(amount)} {unit}", () => add(amount));
    }

    // Thousands are separated only from five digits on.
    private static string Format(int amount) => (amount > 0 ? "+" : "")
        + amount.ToString(Math.Abs(amount) < 10_000 ? "D" : "N0", CultureInfo.InvariantCulture);
}
