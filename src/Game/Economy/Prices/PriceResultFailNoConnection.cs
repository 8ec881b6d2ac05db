/*
 * Marks a failed payment as a connection problem by its type, while handlers of PriceResultFail
 * still accept it.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.Prices;

public sealed record PriceResultFailNoConnection(
    IPrice Price, string Placement, string TransactionId, string Message, int Reason, params IParameter[] Parameters)
    : PriceResultFail(Price, Placement, TransactionId, Message, Reason, Parameters);
