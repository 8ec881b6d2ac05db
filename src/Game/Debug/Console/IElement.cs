namespace Skirmish.Debug.Console;

/// <summary>A control of the <see cref="DebugConsole"/>. The setters return the element, so that calls can be chained.</summary>
public interface IElement
{
    Transform Transform { get; }
    LayoutType LayoutType { get; }

    /// <summary>The current text, which the console's search looks at.</summary>
    string Label { get; }

    IElement SetLayoutType(LayoutType layoutType);

    /// <summary>Moves the element to the end of a group. An empty name is the default group.</summary>
    IElement SetGroup(string group);

    IElement SetLabel(string label);

    /// <summary>The function is called again each time the element is shown.</summary>
    IElement SetLabel(Func<string>? label);

    /// <summary>Restores the start value of toggles and sliders.</summary>
    void ResetToDefault();
}
