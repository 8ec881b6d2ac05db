/*
 * Splits the old user record in two steps: ExtractProfile moves the nickname and icon to
 * "user_profile", and ExtractPurchases turns the purchases into transactions in "in_app_storage".
 * Both do nothing without a user record, and both write the new record before the shortened user
 * record.
 */
using Newtonsoft.Json.Linq;

namespace Skirmish.Data.Migration;

internal static class UserMigration
{
    public static void ExtractProfile(MigrationContext context)
    {
        if (context.Read("user", "user") is not { } user) return;
        context.Write("user_profile", new JObject { ["nickname"] = user["nickname"], ["iconId"] = user["iconId"] });
        user.Remove("nickname");
        user.Remove("iconId");
        context.Write("user", user);
        context.Payload["user_complete"] = context.Payload["user"];
    }

    public static void ExtractPurchases(MigrationContext context)
    {
        if (context.Read("user", "user") is not { } user) return;
        var purchases = user.SelectTokens("purchasesData.purchases[*]").ToArray();
        if (purchases.Length == 0) return;

        // A purchase with id "7" and purchaseId "gems" becomes p_id "gems", plc "migration" and
        // t_id "7". One that lacks either id yields no transaction.
        var transactions = purchases
            .Select(purchase => new { p_id = (string?)purchase["purchaseId"], plc = "migration", t_id = (string?)purchase["id"] })
            .Where(transaction => transaction is { p_id: not null, t_id: not null });
        var storage = JObject.FromObject(new { in_app_data = new { activeTransactions = new JArray(), transactions } });
        user.Remove("purchasesData");
        context.Write("in_app_storage", storage, "in_app_storage");
        context.Write("user", user, "user_complete");
    }
}
