/*
 * Lists the connection states; NotReachable is zero, so unset properties read as offline.
 */
namespace Skirmish.Publisher;

public enum NetworkReachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }
