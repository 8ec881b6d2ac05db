/*
 * Integer codes for purchase outcomes; an int left at its default, 0, reads as canceled.
 */
namespace Skirmish.Data;

public static class OfferPurchaseResultConstants
{
    public const int PURCHASE_CANCELED = 0;
    public const int PURCHASE_SUCCESS = 1;
    public const int INTERNET_CONNECTION_FAIL = 2;
    public const int UNKNOWN_FAIL = 3;
    public const int RESTORE_SUCCESS = 4;
}
