/*
 * Checks that the shop and battle pass editors can reread what they write. Each test deserializes
 * a content file, hands the result to the editable field and serializes it, then repeats this on
 * the output and compares the two texts. The file itself is not compared, so its formatting does
 * not matter.
 */
using Skirmish.Debug.Workbenches;

namespace Skirmish.Game.Tests.Debug;

public sealed class EditorWorkbenchTests : GameTest
{
    [Fact]
    public void Shops_survive_a_round_trip()
    {
        var workbench = new ShopOfferEditorConfigWorkbench { json = Read("shops_config") };
        workbench.DeserializeCycleShops();
        workbench.cycleShops = workbench.deserializedCycleShops;
        workbench.SerializeCycleShops();
        var text = workbench.json;
        workbench.DeserializeCycleShops();
        // Two equally empty results would match as text, so the second reading must also find
        // offers in each shop.
        Assert.All(workbench.deserializedCycleShops, shop => Assert.NotEmpty(shop.Offers));
        workbench.cycleShops = workbench.deserializedCycleShops;
        workbench.SerializeCycleShops();
        Assert.Equal(text, workbench.json);
    }

    [Fact]
    public void Battle_passes_survive_a_round_trip()
    {
        // The workbench takes the inner value, while the file wraps it in battle_pass_configs.
        var passes = Newtonsoft.Json.Linq.JObject.Parse(Read("battle_pass"))["battle_pass_configs"]!.ToString();
        var workbench = new BattlePassEditorWorkbench { battlePassJson = passes };
        workbench.DeserializeBattlePass();
        workbench.battlePasses = workbench.deserializedBattlePasses;
        workbench.SerializeBattlePass();
        var text = workbench.battlePassJson;
        workbench.DeserializeBattlePass();
        Assert.All(workbench.deserializedBattlePasses, pass => Assert.DoesNotContain(null, pass.BaseProgressConfigs));
        workbench.battlePasses = workbench.deserializedBattlePasses;
        workbench.SerializeBattlePass();
        Assert.Equal(text, workbench.battlePassJson);
    }

    private static string Read(string section) =>
        File.ReadAllText(Path.Combine(Program.Options.ContentFolder!, "config", $"{section}.json"));
}
