namespace Skirmish.Battle.Units.Effects;

public interface IActivable
{
    /// It still wants to stay.
    bool IsActive { get; }
    void Activate();
    void Deactivate();
}
