/*
 * Checks the store that keeps the entities and components of a battle: ids, packed references,
 * component pools, filters and change events. Create and Read translate between entities and plain
 * numbers, so that a test can name entities by value. Each test gets a new World, whose ids start
 * at 0, and several expected ids and messages rely on that. The tests also fix the rule that
 * changes made during an iteration reach the filters only when the outermost loop ends.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.Game.Tests.AutoBattle;

public sealed class EntityStoreTests
{
    private readonly World world = new();

    private ComponentPool<Number> Numbers => world.GetPool<Number>();
    private ComponentPool<Mark> Marks => world.GetPool<Mark>();

    [Fact]
    public void Reference_stops_resolving_when_its_entity_is_deleted_even_if_the_id_is_used_again()
    {
        var first = Create(1);
        var packed = world.Pack(first);
        world.DeleteEntity(first);
        var second = Create(2);

        // The id is the same, so the packed reference must hold more than the id to tell the two
        // apart.
        Assert.Equal(first, second);
        Assert.False(world.TryUnpack(packed, out _));
        Assert.True(world.IsAlive(world.Pack(second)));
        Assert.False(world.IsAlive(default));
        Assert.False(Marks.Has(second));
    }

    [Fact]
    public void Deletion_of_the_last_component_deletes_the_entity()
    {
        var entity = Create(1);
        Marks.Add(entity);
        var packed = world.Pack(entity);
        // The entity still has its Mark and therefore lives on. Deleting that one too removes the
        // entity without a call of DeleteEntity.
        Numbers.Delete(entity);
        Assert.True(world.IsAlive(packed));
        Marks.Delete(entity);
        Assert.False(world.IsAlive(packed));
        Assert.Equal(0, world.EntityCount);
    }

    [Fact]
    public void Filter_follows_component_changes()
    {
        int[] entities = [Create(1), Create(2), Create(3)];
        Marks.Add(entities[1]);
        var (marked, unmarked) = (world.With<Number>().With<Mark>().ToFilter(), world.With<Number>().Without<Mark>().ToFilter());
        // Filters with the same conditions are one object, whatever the order of the conditions.
        Assert.Same(marked, world.With<Mark>().With<Number>().ToFilter());
        Assert.Equal([2], Read(marked));
        Assert.Equal([1, 3], Read(unmarked));

        // The filters were made before these changes and must follow them: entity 1 gains the
        // mark, 2 loses it and 3 disappears from both.
        Marks.Add(entities[0]);
        Marks.Delete(entities[1]);
        world.DeleteEntity(entities[2]);
        Assert.Equal([1], Read(marked));
        Assert.Equal([2], Read(unmarked));
    }

    [Fact]
    public void Iteration_visits_each_entity_of_its_beginning_once_whatever_changes_meanwhile()
    {
        // The values 1 to 4 belong to the ids 0 to 3, so the id 1 deleted below is the entity with
        // the value 2.
        for (var i = 1; i <= 4; i++) Create(i);
        var all = world.With<Number>().ToFilter();
        var visited = new List<int>();
        foreach (var entity in all)
        {
            visited.Add(entity);
            // The second one is deleted before it is visited. Its id must not be used for the new entities.
            if (visited.Count == 1) world.DeleteEntity(1);
            Create(10 + entity);
        }
        // The deleted entity is still visited, so a loop body that reads components must expect
        // one that is gone. The four new ones are not visited.
        Assert.Equal([0, 1, 2, 3], visited);
        Assert.Equal([1, 3, 4, 10, 11, 12, 13], Read(all).Order());
        // With the loop over, the freed id can be given out again.
        Assert.Equal(1, Create(20));
    }

    [Fact]
    public void Changes_apply_when_the_outermost_of_nested_iterations_ends()
    {
        Create(1);
        Create(2);
        var all = world.With<Number>().ToFilter();
        var visits = 0;
        foreach (var outer in all)
            foreach (var inner in all)
            {
                Create(outer + inner);
                visits++;
            }
        // Two entities give 2 * 2 visits, and each visit creates one: 2 + 4 = 6. If changes were
        // applied after an inner loop, the later loops would visit more.
        Assert.Equal((4, 6), (visits, all.Count));
    }

    [Fact]
    public void Component_reference_stays_valid_while_the_store_grows()
    {
        // The reference is held while a thousand components are added. If growing moved the values
        // to a new array, the write below would go to the old one and be lost.
        ref var first = ref Numbers.Get(Create(1));
        for (var i = 0; i < 1000; i++) Create(i);
        first.Value = 7;
        Assert.Equal(7, Numbers.Get(0).Value);
        // The first entity took id 0, so the loop value i belongs to id i + 1.
        Assert.Equal(999, Numbers.Get(1000).Value);
    }

    [Fact]
    public void Components_can_be_added_by_a_type_known_only_at_run_time()
    {
        var entity = Create(1);
        object mark = new Mark();
        // The component arrives boxed as an object, and the pool is found by its run-time type.
        // Classes are refused.
        world.GetPool(mark.GetType()).Add(entity, mark);
        Assert.True(Marks.Has(entity));
        Assert.Contains("is not value type", Assert.Throws<ArgumentException>(() => world.GetPool(typeof(string))).Message);
    }

    [Fact]
    public void Listener_is_told_what_happens_to_each_entity()
    {
        var (listener, changes) = (new EcsListener(), new List<object>());
        var observed = new World();
        observed.AddEventListener(listener);
        listener.Subscribe((EcsListener.Create created) => changes.Add(created));
        listener.Subscribe((EcsListener.Changed changed) => changes.Add(changed));
        listener.Subscribe((EcsListener.Destroy destroyed) => changes.Add(destroyed));
        observed.CreateEntity();
        var entity = observed.CreateEntity();
        observed.GetPool<Mark>().Add(entity);
        // Deletes the entity with its last component.
        observed.GetPool<Mark>().Delete(entity);
        // The loss of the last component is reported as Destroy alone, without a Changed before
        // it. Entity 0 never had a component and stays.
        Assert.Equal<object>(
            [new EcsListener.Create(0), new EcsListener.Create(1), new EcsListener.Changed(1), new EcsListener.Destroy(1)],
            changes);
    }

    [Fact]
    public void Wrong_calls_name_the_entity_and_the_component()
    {
        var entity = Create(1);
        Assert.Contains("Entity 0 has no Mark", Assert.Throws<InvalidOperationException>(() => Marks.Get(entity)).Message);
        Assert.Contains("already has a Number", Assert.Throws<InvalidOperationException>(() => Numbers.Add(entity)).Message);
        world.DeleteEntity(entity);
        Assert.Contains("not alive", Assert.Throws<InvalidOperationException>(() => world.DeleteEntity(entity)).Message);
        Assert.Contains("not alive", Assert.Throws<InvalidOperationException>(() => Marks.Add(entity)).Message);
    }

    private int Create(int value)
    {
        var entity = world.CreateEntity();
        Numbers.Add(entity, new Number { Value = value });
        return entity;
    }

    /// <summary>
    /// Gives the values in the order of the filter. Every entity in it needs a Number, or Get
    /// throws.
    /// </summary>
    private int[] Read(Filter filter)
    {
        var values = new List<int>();
        foreach (var entity in filter) values.Add(Numbers.Get(entity).Value);
        return [.. values];
    }

    private struct Number
    {
        public int Value;
    }

    /// <summary>
    /// Has no data. Its presence on an entity is all that filters look at.
    /// </summary>
    private struct Mark;
}
