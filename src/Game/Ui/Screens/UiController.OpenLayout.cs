namespace Skirmish.Ui.Screens;

// The records of the open screens.
public sealed partial class UiController
{
    /// <summary>An open screen. <paramref name="initialize"/> passes it the data that it was requested with.</summary>
    internal sealed class LayoutWrapper(BaseLayout layout, Action initialize)
    {
        public BaseLayout Layout => layout;
        public Action Initialize => initialize;

        public IDisposable? CloseSubscription { get; set; }
    }

    /// <summary>A full screen, or an overlay that has no screen below it.</summary>
    internal sealed class OpenLayout(LayoutWrapper layoutWrapper)
    {
        public LayoutWrapper LayoutWrapper { get; set; } = layoutWrapper;

        /// <summary>The overlays opened on top of the screen, from the lowest to the highest.</summary>
        public List<LayoutWrapper> Overlays { get; } = [];
    }
}
