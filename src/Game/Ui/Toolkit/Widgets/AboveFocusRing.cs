namespace Skirmish.Ui.Toolkit.Widgets;

/// <summary>Marks a part of a button, such as a badge, that the <see cref="FocusRing"/> must not cover.</summary>
public sealed class AboveFocusRing : Component;
