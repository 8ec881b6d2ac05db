using System.Globalization;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Device;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas.Controls;

/// <summary>A single-line text input.</summary>
public sealed class TextField : ValueControl<string>, IClickHandler
{
    private static readonly HostLocal<TextField?> focused = new(() => null);

    /// <summary>The field that receives text input, or null.</summary>
    public static TextField? Edited => focused.Value;

    private readonly Subject<string> finished = new(), cancelled = new(), submitted = new();
    private CompositeDisposable? inputSubscriptions;
    private int caret;
    private bool isAllSelected;

    public TextField() : base("")
    {
        HasPressAnimation = false;
        finished.CompleteOnDestroy(this);
        cancelled.CompleteOnDestroy(this);
        submitted.CompleteOnDestroy(this);
    }

    public required Label Label { get; init; }

    /// <summary>The placeholder, shown while the field is empty and not focused.</summary>
    public Control? Placeholder { get; init; }

    public Color SelectionColor { get; init; } = Color.White.WithAlpha(0.3f);

    public int MaxLength { get; init; } = int.MaxValue;

    /// <summary>Shows a dot for each character of a password, which cannot be copied.</summary>
    public bool IsMasked { get; init; }

    /// <summary>Filters typed and pasted characters. Accepts all by default.</summary>
    public Func<char, bool> CharacterFilter { get; init; } = static _ => true;

    /// <summary>Whether the field receives keyboard input.</summary>
    public bool IsFocused => inputSubscriptions != null;

    /// <summary>Emits the text when editing ends: on Enter, on a press elsewhere, or when the field is disabled.</summary>
    public IObservable<string> EditingEnded => finished;

    /// <summary>Emits the text when Escape ends the editing.</summary>
    public IObservable<string> EditingCancelled => cancelled;

    /// <summary>Emits the text after Enter has ended the editing.</summary>
    public IObservable<string> Submitted => submitted;

    protected internal override CursorShape Cursor => CursorShape.Text;

    public void Focus()
    {
        if (IsFocused || !IsUsable) return;
        focused.Value?.EndEditing();
        focused.Value = this;
        caret = Value.Length;
        inputSubscriptions =
        [
            Host.Current.Keys.Typed.Subscribe(Insert),
            Host.Current.Keys.Pressed.Subscribe(OnKeyPressed),
            Host.Current.Pointers.Down.Where(finger => !Transform.ContainsScreenPoint(finger.Position))
                .Subscribe(_ => EndEditing()),
        ];
        UpdateVisuals();
    }

    public void EndEditing(bool isCancelled = false)
    {
        if (inputSubscriptions == null) return;
        inputSubscriptions.Dispose();
        inputSubscriptions = null;
        isAllSelected = false;
        focused.Value = null;
        UpdateVisuals();
        (isCancelled ? cancelled : finished).OnNext(Value);
    }

    void IClickHandler.OnClick(Finger finger)
    {
        if (isAllSelected) MoveCaret(caret);
        Focus();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EndEditing();
    }

    protected override string Coerce(string value) => FilterAndTruncate(value, MaxLength);

    protected override void UpdateVisuals()
    {
        caret = Math.Min(caret, Value.Length);
        isAllSelected &= Value.Length > 0;
        Label.IsRichText = Label.IsWrapped = false;
        var text = IsMasked ? new string('•', Value.Length) : Value;
        Label.Text = IsFocused && !isAllSelected ? ScrollToCaret(text) : text;
        Label.Highlight = isAllSelected ? SelectionColor : null;
        Placeholder?.Object.SetActive(Value.Length == 0 && !IsFocused);
    }

    /// <summary>Returns the text with the caret, without the characters at the start that leave no room for the caret.</summary>
    private string ScrollToCaret(string text)
    {
        int[] starts = [.. StringInfo.ParseCombiningCharacters(text).TakeWhile(start => start < caret), caret];
        // The ellipsis of a truncated text must not hide the caret.
        var end = caret < text.Length ? "|…" : "|";
        var (first, last) = (0, Fits(0) ? 0 : starts.Length - 1);
        while (first < last)
        {
            var middle = (first + last) / 2;
            if (Fits(middle)) last = middle;
            else first = middle + 1;
        }
        return $"{text[starts[first]..caret]}|{text[caret..]}";

        bool Fits(int index)
        {
            Label.Text = text[starts[index]..caret] + end;
            return !Label.IsTruncated;
        }
    }

    private void OnKeyPressed(Key key)
    {
        var keys = Host.Current.Keys;
        // On Windows, Control and Alt together type special characters.
        if (keys.IsHeld(Key.Control) && !keys.IsHeld(Key.Alt)) OnShortcut(key, Host.Current.Display);
        switch (key)
        {
            case Key.Enter:
                EndEditing();
                submitted.OnNext(Value);
                break;
            case Key.Left: MoveCaret(isAllSelected ? 0 : PreviousCaretIndex); break;
            case Key.Right: MoveCaret(NextCaretIndex); break;
            case Key.Home: MoveCaret(0); break;
            case Key.End: MoveCaret(Value.Length); break;
            case Key.Backspace or Key.Delete when isAllSelected: Remove(0, Value.Length); break;
            case Key.Backspace: Remove(PreviousCaretIndex, caret); break;
            case Key.Delete: Remove(caret, NextCaretIndex); break;
        }
    }

    private void OnShortcut(Key key, Display display)
    {
        switch (key)
        {
            case Key.A:
                MoveCaret(Value.Length);
                isAllSelected = true;
                UpdateVisuals();
                break;
            case Key.C or Key.X when isAllSelected && !IsMasked:
                display.Clipboard = Value;
                if (key == Key.X) Remove(0, Value.Length);
                break;
            case Key.V: Insert(display.Clipboard); break;
        }
    }

    /// <summary>Replaces the selection, or inserts at the caret.</summary>
    private void Insert(string text)
    {
        var (kept, position) = isAllSelected ? ("", 0) : (Value, caret);
        text = FilterAndTruncate(text, MaxLength - new StringInfo(kept).LengthInTextElements);
        if (text.Length == 0) return;
        Value = kept.Insert(position, text);
        MoveCaret(position + text.Length);
    }

    private string FilterAndTruncate(string text, int maxLength)
    {
        var filtered = string.Concat(text.Where(character => !char.IsControl(character) && CharacterFilter(character)));
        var elements = new StringInfo(filtered);
        return elements.LengthInTextElements > maxLength ? elements.SubstringByTextElements(0, maxLength) : filtered;
    }

    private void Remove(int from, int to)
    {
        if (from == to) return;
        caret = from;
        Value = Value.Remove(from, to - from);
    }

    private void MoveCaret(int position)
    {
        caret = Math.Max(position, 0);
        isAllSelected = false;
        UpdateVisuals();
    }

    // The caret moves by text elements, because one visible character can consist of several chars.
    private int PreviousCaretIndex => StringInfo.ParseCombiningCharacters(Value).LastOrDefault(start => start < caret);
    private int NextCaretIndex => caret + StringInfo.GetNextTextElementLength(Value, caret);
}
