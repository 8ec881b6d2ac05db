/*
 * Checks the AI settings asset of each difficulty from two sides. The raw JSON is first
 * deserialized with strict settings, which catches members that the settings classes do not know.
 * The type names in the same text are then compared with the tags of the game's reachable
 * prototypes, so that a new kind of target cannot be forgotten.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Battle.Ai;
using Skirmish.Battle.Ai.Actions;
using Skirmish.Battle.Map.Entities;

namespace Skirmish.Game.Tests.Battle.Ai;

public sealed class AiContentTests : GameTest
{
    [Theory]
    [InlineData("Easy")]
    [InlineData("Normal")]
    [InlineData("Hard")]
    [InlineData("ArenaEasy")]
    [InlineData("ArenaNormal")]
    [InlineData("ArenaHard")]
    public void Graph_has_only_known_members_and_rates_every_kind_of_target(string difficulty)
    {
        var json = Host.Assets.Get<string>($"Settings/Ai/{difficulty}.asset");
        // Attached only after the asset has been fetched, so EventLog holds just what
        // deserializing writes.
        Host.Log.Written += entry => EventLog.Add(entry.Text);
        var strict = new JsonSerializerSettings
        {
            MissingMemberHandling = MissingMemberHandling.Error,
            ContractResolver = new JsonPropertyAliasContractResolver(),
        };
        Assert.IsType<TimerAiAction>(JsonConvert.DeserializeObject<AiSettings>(json, strict)!.Action);
        Assert.Empty(EventLog);

        var tags = Host.Assets.KeysWithLabel(Skirmish.Battle.Map.CorePoolsInitializable.ASSET_LABEL)
            .Select(key => Host.Assets.GetTemplate(key).Prototype)
            .Where(prototype => prototype.GetComponent<IReachableObstacle>() != null).Select(prototype => prototype.Tag)
            .ToHashSet();
        // Equality works both ways: a prototype without a weight fails, and so does a weight for
        // an unknown tag. Other type names need only be a subset, as a graph may mention fewer
        // kinds there.
        Assert.Equal(tags, Names("$..targetWeightedTypes[*].type.name"));
        Assert.Subset(tags, Names("$..type.name"));

        HashSet<string> Names(string path) => [.. JObject.Parse(json).SelectTokens(path).Select(name => (string)name!)];
    }
}
