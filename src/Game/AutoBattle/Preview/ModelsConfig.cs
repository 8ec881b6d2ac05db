namespace Skirmish.AutoBattle.Preview;

/// <summary>The models of the units that can stand in a camp.</summary>
public sealed record ModelsConfig(IReadOnlyList<ModelParams> Models)
{
    /// <summary>Null for a unit without a model.</summary>
    public Func<PreviewUnitModel>? GetModelReference(string skinId) =>
        Models.FirstOrDefault(model => model.Id == skinId)?.ModelReference;
}

/// <param name="Id">The unit's id.</param>
/// <param name="ModelReference">Creates the model.</param>
public sealed record ModelParams(string Id, Func<PreviewUnitModel> ModelReference);
