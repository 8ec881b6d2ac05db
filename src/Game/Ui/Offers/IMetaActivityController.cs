namespace Skirmish.Ui.Offers;

/// <summary>Opens activity popups by the rules of "show_offers". A task ends after the last popup and its purchase.</summary>
public interface IMetaActivityController
{
    /// <summary>Shows one activity, if an entry that lists it allows that now.</summary>
    Task ShowActivity(string? activityId, CancellationToken cancellation);

    /// <summary>Shows the next activity of the first entry whose conditions hold.</summary>
    Task ShowActivity(CancellationToken cancellation);
}

public static class MetaActivityControllerExtensions
{
    public static async Task ShowActivitiesAsync(
        this IMetaActivityController controller, string[]? ids, CancellationToken cancellation)
    {
        foreach (var id in ids ?? []) await controller.ShowActivity(id, cancellation);
    }
}
