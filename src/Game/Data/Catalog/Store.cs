using Skirmish.Data.Rewards;
using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Catalog;

/// <summary>What the shop sells, in display order.</summary>
public sealed record Store()
{
    public Store(IEnumerable<StoreLootBox>? lootBoxes, IEnumerable<StoreProducts>? products, IEnumerable<string>? offers)
        : this()
    {
        LootBoxes = [.. lootBoxes ?? []];
        Products = [.. products ?? []];
        Offers = [.. offers ?? []];
    }

    /// <summary>The activity ids of the special offers.</summary>
    public IReadOnlyList<string> Offers { get; init; } = [];

    public IReadOnlyList<StoreLootBox> LootBoxes { get; init; } = [];
    public IReadOnlyList<StoreProducts> Products { get; init; } = [];
}

public sealed record StoreLootBox
{
    /// <summary>The id of a <see cref="LootBox"/>.</summary>
    public string Id { get; init; } = "";

    public string Name { get; init; } = "";
    public string Description { get; init; } = "";

    /// <summary>The alternative ways to buy the box.</summary>
    public IReadOnlyList<ProductWorth> Worth { get; init; } = [];
}

/// <summary>A group of products under one header.</summary>
public sealed record StoreProducts
{
    public string Id { get; init; } = "";
    public string Header { get; init; } = "";

    /// <summary>Null means always shown.</summary>
    public ICondition? EnableCondition { get; init; }

    public IReadOnlyList<StoreProduct> Products { get; init; } = [];
}

/// <summary>Grants <see cref="Amount"/> of <see cref="Type"/> for <see cref="Worth"/>.</summary>
public sealed record StoreProduct
{
    public string Id { get; init; } = "";
    public string Header { get; init; } = "";
    public ProductType Type { get; init; }
    public int Amount { get; init; }
    public ConfirmationData? Confirmation { get; init; }
    [RequiredContent] public ProductWorth Worth { get; init; } = null!;

    public sealed record ConfirmationData(string Header, string Description);
}
