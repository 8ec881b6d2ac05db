using Skirmish.Framework.Pools;
using Skirmish.Ui.AutoBattle.Squads;

namespace Skirmish.Ui.AutoBattle.Units;

/// <summary>Creates the cards of a list.</summary>
public interface IUnitViewFactory
{
    IUnitView Create(string id, Transform parent);
    void Return(IUnitView view);
}

/// <summary>Takes cards from a pool that all lists with the same template share.</summary>
public sealed class UnitViewFactory : IUnitViewFactory
{
    private readonly IUnitsViewServiceFacade viewDataFactory;
    private readonly IObjectPoolsService poolsService;
    private readonly string id;

    public UnitViewFactory(IUnitsViewServiceFacade viewDataFactory, Component template, IObjectPoolsService poolsService)
    {
        this.viewDataFactory = viewDataFactory;
        this.poolsService = poolsService;
        id = template.Object.Name;
        // Empty, because it is dropped if the id already has a pool.
        poolsService.Register(id, new UniversalObjectsPool<Component>(template, startPoolSize: 0));
    }

    public IUnitView Create(string unitId, Transform parent)
    {
        var card = poolsService.Rent<Component>(id);
        card.Object.SetParent(parent.Object, keepWorld: false);
        (card.Transform.LocalScale, card.Transform.LocalPosition) = (Vector3.One, Vector3.Zero);
        var view = (IUnitView)card;
        view.SetUnit(viewDataFactory.GetUnit(unitId) ?? throw new ArgumentException($"Invalid unit id: {unitId}"));
        return view;
    }

    public void Return(IUnitView view) => poolsService.Return(id, (Component)view);
}

/// <summary>Lets the cards select their units.</summary>
public sealed class SelectableUnitViewFactory(IUnitViewFactory baseFactory, ISelectCommand command) : IUnitViewFactory
{
    public IUnitView Create(string id, Transform parent)
    {
        var view = baseFactory.Create(id, parent);
        (view as ISelectableView)?.SetCommand(command);
        return view;
    }

    public void Return(IUnitView view) => baseFactory.Return(view);
}

/// <summary>Lets the cards change the levels of their units.</summary>
public sealed class LevelChangeUnitViewFactory(
    IUnitViewFactory baseFactory, IReactiveCommand<string> upCommand, IReactiveCommand<string> downCommand) : IUnitViewFactory
{
    public IUnitView Create(string id, Transform parent)
    {
        var view = baseFactory.Create(id, parent);
        (view as ILevelChangeView)?.SetCommands(upCommand, downCommand);
        return view;
    }

    public void Return(IUnitView view) => baseFactory.Return(view);
}
