namespace Skirmish.Ui.Screens.Commands;

/// <summary>A reason why certain screens cannot open, such as a missing connection.</summary>
public interface ILayoutRestriction
{
    /// <summary>True if the screen <typeparamref name="T"/> must not open now.</summary>
    bool CanShowRestriction<T>();

    /// <summary>Tells the player why.</summary>
    void Show<T>();
}
