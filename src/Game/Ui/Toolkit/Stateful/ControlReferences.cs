namespace Skirmish.Ui.Toolkit.Stateful;

/// <summary>Refers to a plain control, a rich one, or both. The setters do nothing once the control in use is destroyed.</summary>
public abstract record ControlReference<T> : RoleReference where T : Control
{
    public bool IsEmpty => !Controls.Plain.IsAlive() && !Controls.Rich.IsAlive();

    protected abstract (T? Plain, T? Rich, bool IsRich) Controls { get; }

    protected T? InUse => (Controls.IsRich ? Controls.Rich : Controls.Plain) is { } control && control.IsAlive() ? control : null;

    public void SetActive(bool isActive) => InUse?.Object.SetActive(isActive);
}

public sealed record DropdownReference([property: Role(typeof(DropdownRoleAttribute))] int Role, Dropdown DropdownField)
    : ControlReference<Dropdown>
{
    public Dropdown? DropdownFieldRich { get; init; }
    public bool IsRich { get; init; }

    public int Value { get => InUse?.Value ?? 0; set => SetValue(value); }

    protected override (Dropdown?, Dropdown?, bool) Controls => (DropdownField, DropdownFieldRich, IsRich);

    public void SetValue(int index) => InUse?.Value = index;
}

public sealed record TextInputReference([property: Role(typeof(TextInputRoleAttribute))] int Role, TextField InputField)
    : ControlReference<TextField>
{
    public TextField? InputFieldRich { get; init; }
    public bool IsRich { get; init; }

    protected override (TextField?, TextField?, bool) Controls => (InputField, InputFieldRich, IsRich);

    public string Text() => InUse?.Value ?? "";

    public void SetText(string text) => InUse?.Value = text;
}

public sealed record TextReference([property: Role(typeof(TextRoleAttribute))] int Role, Label Text) : ControlReference<Label>
{
    /// <summary>The localization key, or empty.</summary>
    public string Identificator { get; init; } = "";

    public bool IsRichText { get; init; }
    public Label? RichText { get; init; }

    /// <summary>Whether <see cref="StatefulComponent.Localize"/> writes the key's phrase into the label.</summary>
    public bool Localize { get; init; }

    /// <summary>A nested view localizes the label too.</summary>
    public bool ContainsInInnerComponent { get; set; }

    /// <summary>How many references localize the label.</summary>
    public int LocalizedTimes { get; set; }

    /// <summary>Falls back from a missing rich label to the plain one.</summary>
    public string Value => Shown?.Text ?? "[empty]";

    public string ObjectName => Shown?.Object.Name ?? "null";

    internal bool IsLocalizable => Localize && Identificator != "" && !IsEmpty;

    protected override (Label?, Label?, bool) Controls => (Text, RichText, IsRichText);

    private Label? Shown => InUse ?? (Text.IsAlive() ? Text : null);

    /// <summary>Null leaves the label unchanged.</summary>
    public void SetText(object? text)
    {
        if (text != null) InUse?.Text = $"{text}";
    }

    /// <summary>Marks keys that are localized twice, and keys of nested views.</summary>
    public Color GetIdGuiColor() => LocalizedTimes > 1 ? new Color(1, 0.44f, 0.46f)
        : ContainsInInnerComponent ? new Color(1, 0.94f, 0.73f)
        : Color.White;
}
