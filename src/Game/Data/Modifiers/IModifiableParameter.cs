/*
 * Lets callers attach and detach modifiers without knowing the type of the value.
 */
namespace Skirmish.Data.Modifiers;

public interface IModifiableParameter : IDisposable
{
    void AddModifier(IModifier modifier);
    void RemoveModifier(IModifier modifier);
    void ClearModifiers();
}
