namespace Skirmish.Battle.Units.Effects;

public interface IActivable
{
    /// <summary>False once the effect has expired.</summary>
    bool IsActive { get; }
    void Activate();
    void Deactivate();
}
