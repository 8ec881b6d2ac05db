/*
 * Lets the caller of a container fill build each item's view.
 */
namespace Skirmish.Ui.Toolkit.Stateful;

public interface IViewFactory<in TData, out TView>
{
    TView Create(TData data, Transform parent, Vector3 position, Quaternion rotation);
}
