/*
 * Lets the player edit one line of text at a caret. Focus subscribes to typing, key presses and
 * touches; until Finish disposes these subscriptions, Insert and Press change the value and move
 * the caret. Show draws the result, with the caret as an extra character in the label only. A
 * shared reference to the focused field lets a newly focused one finish its predecessor.
 */
using System.Globalization;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Engine.Canvas.Text;
using Skirmish.Engine.Input;

namespace Skirmish.Engine.Canvas;

/// A line of text that the player writes.
public sealed class TextField : ValueControl<string>, IClicked
{
    private static readonly HostLocal<TextField?> focused = new(() => null);

    private readonly Subject<string> finished = new();
    /// <summary>
    /// Not null exactly while the field has focus.
    /// </summary>
    private CompositeDisposable? typing;
    /// <summary>
    /// An index into Value in chars, not letters, from 0 to its length.
    /// </summary>
    private int caret;

    public TextField() : base("")
    {
        Sinks = false;
        finished.CompleteOnDestroy(this);
    }

    /// Shows the text.
    public required Label Label { get; init; }

    /// What is seen while there is no text.
    public Control? Hint { get; init; }

    /// <summary>
    /// Counts text elements, so an emoji made of two chars uses up one.
    /// </summary>
    public int MostLetters { get; init; } = int.MaxValue;

    /// Which letters it takes; all by default.
    public Func<char, bool> Takes { get; init; } = static _ => true;

    /// Whether the keyboard writes here.
    public bool IsFocused => typing != null;

    /// The text when the player is done with it: by Enter, by a touch elsewhere, or by leaving the screen.
    public IObservable<string> Finished => finished;

    protected internal override CursorShape Cursor => CursorShape.Text;

    public void Focus()
    {
        // A click on a field that already has focus leaves the caret where it is.
        if (IsFocused || !IsUsable) return;
        // Must come before the next line, because the other field's Finish sets the shared
        // reference to null.
        focused.Value?.Finish();
        focused.Value = this;
        caret = Value.Length;
        typing =
        [
            Host.Current.Keys.Typed.Subscribe(Insert),
            Host.Current.Keys.Pressed.Subscribe(Press),
            Host.Current.Pointers.Down.Where(finger => !Transform.IsUnder(finger.Position)).Subscribe(_ => Finish()),
        ];
        Show();
    }

    public void Finish()
    {
        // Disabled calls this without checking for focus; returning here keeps Finished from
        // firing for a field nobody was typing in.
        if (typing == null) return;
        typing.Dispose();
        typing = null;
        focused.Value = null;
        Show();
        // Comes last, so a listener finds the field already unfocused and can call Focus again.
        finished.OnNext(Value);
    }

    void IClicked.Clicked(Finger finger) => Focus();

    protected override void Disabled()
    {
        base.Disabled();
        Finish();
    }

    protected override string Allowed(string value) => Cut(value, MostLetters);

    protected override void Show()
    {
        // The value may have become shorter: with the caret at 4, "ab" moves it to 2. Otherwise
        // the insertion below would throw.
        caret = Math.Min(caret, Value.Length);
        Label.HasTags = false;
        Label.Text = IsFocused ? Value.Insert(caret, "|") : Value;
        Hint?.Object.SetActive(Value.Length == 0 && !IsFocused);
    }

    private void Press(Key key)
    {
        switch (key)
        {
            case Key.Enter: Finish(); break;
            case Key.Left: MoveTo(Before); break;
            case Key.Right: MoveTo(After); break;
            case Key.Home: MoveTo(0); break;
            case Key.End: MoveTo(Value.Length); break;
            case Key.Backspace: Remove(Before, caret); break;
            case Key.Delete: Remove(caret, After); break;
            case Key.V when Host.Current.Keys.IsHeld(Key.Control): Insert(Host.Current.Display.Clipboard); break;
        }
    }

    private void Insert(string text)
    {
        // Only the remaining room is filled: with a limit of 5 and 3 letters present, a paste of 4
        // keeps its first 2.
        text = Cut(text, MostLetters - new StringInfo(Value).LengthInTextElements);
        Value = Value.Insert(caret, text);
        MoveTo(caret + text.Length);
    }

    private string Cut(string text, int mostLetters)
    {
        // Dropping control characters keeps pasted text on one line. Takes sees single chars, so
        // it judges each half of a surrogate pair separately.
        var taken = string.Concat(text.Where(letter => !char.IsControl(letter) && Takes(letter)));
        var letters = new StringInfo(taken);
        return letters.LengthInTextElements > mostLetters ? letters.SubstringByTextElements(0, mostLetters) : taken;
    }

    private void Remove(int from, int to)
    {
        // Backspace at the start and Delete at the end arrive here with an empty range.
        if (from == to) return;
        // Set before the value, since nothing after the assignment redraws the caret.
        caret = from;
        Value = Value.Remove(from, to - from);
    }

    private void MoveTo(int position)
    {
        caret = Math.Max(position, 0);
        Show();
    }

    // Some letters consist of several characters, and the caret never stands between those.
    private int Before => StringInfo.ParseCombiningCharacters(Value).LastOrDefault(start => start < caret);
    /// <summary>
    /// The next length is 0 at the end of the text, so the caret stays there.
    /// </summary>
    private int After => caret + StringInfo.GetNextTextElementLength(Value, caret);
}
