/*
 * Binds the processors' registration to this object's lifetime: the base constructor registers
 * each one, and disposal unregisters it.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.Framework.Conditions;

public sealed class ConditionsContext(IEnumerable<IConditionProcessor> processors, IConditionsService conditionsService)
    : ProcessorsContext<IConditionProcessor>(processors, conditionsService.Register, conditionsService.Unregister),
        IConditionsContext;
