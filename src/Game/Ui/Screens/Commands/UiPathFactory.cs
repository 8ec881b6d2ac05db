using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;

namespace Skirmish.Ui.Screens.Commands;

/// <summary>Turns a navigation path such as "shop/diamond" into the commands that lead there.</summary>
public sealed class UiPathFactory
{
    private readonly Dictionary<string, Func<string?, ILayoutCommand?>> destinations = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Accepts a member name in any case, or an alias. Anything else means coins.</summary>
    public static ProductType StringToProductType(string productType) =>
        Enum.TryParse<ProductType>(productType, ignoreCase: true, out var parsed) && Enum.IsDefined(parsed) ? parsed
        : productType switch
        {
            "diamond" => ProductType.HardCurrency,
            "chest" => ProductType.Token,
            "summon_spark" => ProductType.SummonSpark,
            _ => ProductType.SoftCurrency,
        };

    /// <param name="createCommand">Receives the path's second segment, if any. Returns null while the feature is off.</param>
    public void AddDestination(string name, Func<string?, ILayoutCommand?> createCommand) =>
        destinations.Add(name, createCommand);

    /// <summary>The stack is empty if the destination is unknown or unavailable.</summary>
    public Stack<ILayoutCommand> GetPath(string? path)
    {
        var segments = (path ?? "").Split('/');
        var command = destinations.GetValueOrDefault(segments[0])?.Invoke(segments.ElementAtOrDefault(1));
        return new Stack<ILayoutCommand>(command == null ? [] : [command]);
    }

    /// <summary>The path to where the price's currency is earned.</summary>
    public Stack<ILayoutCommand> GetPath(IPrice? price) => GetPath(price switch
    {
        ArenaCoinsPrice => "arena",
        EventCoinsPrice => "autobattler",
        SummonSparkPrice => "shop/summon_spark",
        _ => null,
    });
}
