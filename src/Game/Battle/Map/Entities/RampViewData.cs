namespace Skirmish.Battle.Map.Entities;

/// <summary>The materials of ramps. All ramps use the first one.</summary>
public sealed record RampViewData(params IReadOnlyList<RampMaterialColor> RampMaterials);

/// <param name="Color">The colour of the ground that the material belongs to.</param>
public sealed record RampMaterialColor(Color Material, Color Color);
