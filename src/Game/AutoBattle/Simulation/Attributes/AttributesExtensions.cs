namespace Skirmish.AutoBattle.Simulation.Attributes;

public static class AttributesExtensions
{
    extension(AttributesComponent attributes)
    {
        public bool IsStunned => attributes.IsActive(AttributeType.Stun);
        public bool BlocksDamage => attributes.IsActive(AttributeType.DamageBlock);

        /// <summary>The current value with all modifiers.</summary>
        public float GetAttribute(AttributeType type)
        {
            var (coefficient, flat) = (1f, 0f);
            ref readonly var attribute = ref attributes[type];
            foreach (ref readonly var modifier in attribute.Modifiers.Values.AsSpan())
                if (modifier.ModifierType == ModifierType.Flat) flat += modifier.Value;
                else coefficient += modifier.Value;
            return (attribute.Current + flat) * Math.Max(coefficient, 0);
        }

        /// <summary>Returns attributes that do not share their values with these.</summary>
        public AttributesComponent DeepCopy()
        {
            var copy = new AttributesComponent();
            foreach (var type in Enum.GetValues<AttributeType>())
            {
                (copy[type].Primary, copy[type].Current) = (attributes[type].Primary, attributes[type].Current);
                attributes[type].Modifiers.Values.CopyTo(copy[type].Modifiers.Values, 0);
            }
            return copy;
        }

        private bool IsActive(AttributeType type)
        {
            if (attributes[type].Current > 0) return true;
            foreach (ref readonly var modifier in attributes[type].Modifiers.Values.AsSpan())
                if (!modifier.IsExpired()) return true;
            return false;
        }
    }

    /// <summary>Whether the slot is free.</summary>
    public static bool IsExpired(this in AttributeModifierValueComponent modifier) =>
        modifier.Value == 0 && modifier.RemainingTime <= 0;
}
