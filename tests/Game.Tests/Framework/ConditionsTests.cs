/*
 * Tests the evaluation of nested conditions by a service that finds a processor for the type of
 * each condition. The context registers the processors for "and", "or" and a constant test
 * condition; the first two call the service again for their children. The host captures the log,
 * which one test compares as a whole.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Logging;

namespace Skirmish.Game.Tests.Framework;

public sealed class ConditionsTests : IDisposable
{
    private readonly Host host = new();
    private readonly ConditionsService service = new();
    private readonly ConditionsContext context;
    private readonly List<string> log = [];

    public ConditionsTests()
    {
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => log.Add(entry.Text);
        // The same service is passed to the group processors and to the context, so nested
        // conditions are looked up among the processors registered here.
        context = new ConditionsContext(
            [new AndConditionProcessor(service), new OrConditionProcessor(service), new ConstantProcessor()], service);
    }

    public void Dispose() => host.Dispose();

    // "yes" and "no" are constant conditions; "?" has no processor, so evaluating it throws.
    [Theory]
    [InlineData("and yes yes", true)]
    [InlineData("and no ?", false)]
    [InlineData("and yes ?", null)]
    [InlineData("or no yes ?", true)]
    [InlineData("or no no", false)]
    [InlineData("or no ?", null)]
    [InlineData("and", true)]
    [InlineData("or", false)]
    public void And_and_or_short_circuit(string text, bool? expected)
    {
        var parts = text.Split(' ');
        // The unregistered condition works as a trap: a result without an exception proves that it
        // was not evaluated.
        var conditions = parts[1..]
            .Select(part => part == "?"
                ? (ICondition)new UnregisteredCondition()
                : new ConstantCondition { Result = part == "yes" })
            .ToArray();
        ICondition condition = parts[0] == "and" ? new AndCondition(conditions) : new OrCondition(conditions);
        // Wrapping in an "or" with one child keeps the result and adds a level of nesting. A null
        // expectation means that the trap must be reached.
        if (expected != null) Assert.Equal(expected, service.Check(new OrCondition(condition)));
        else Assert.Equal($"Processor for type '{typeof(UnregisteredCondition).FullName}' not found",
            Assert.Throws<ArgumentException>(() => service.Check(condition)).Message);
    }

    [Fact]
    public void Nested_conditions_are_deserialized()
    {
        // The empty "and" is true and makes the outer "or" true. The inner "or" has no list at all
        // and must get an empty one, not null.
        var read = JsonConvert.DeserializeObject<ICondition>(
            """{"key":"or","conditions":[{"key":"and","conditions":[]},{"key":"or"}]}""", new ConditionConverterRead());
        Assert.True(service.Check(read!));
        Assert.Empty(Assert.IsType<OrCondition>(((OrCondition)read!).Conditions[1]).Conditions);
    }

    [Fact]
    public void Empty_list_logs_a_warning_if_the_tag_is_enabled()
    {
        // Called while the tag is off, so it adds no line, and the single warning comes from the
        // second call.
        service.CheckAll(null);
        DevLog.Tags[IConditionsService.TAG] = true;
        service.CheckAll([]);
        Assert.Equal(["Conditions: No conditions to trigger"], log);
    }

    [Fact]
    public void Processor_registrations_are_reference_counted()
    {
        // The newer processor takes over for the same condition type and raises the count to 2.
        service.Register(new ConstantProcessor { IsInverted = true });
        Assert.False(service.Check(new ConstantCondition { Result = true }));
        // Brings the count from 2 to 1, so the inverted processor stays in use.
        context.Dispose();
        Assert.False(service.Check(new ConstantCondition { Result = true }));
        // Another instance will do, because the count belongs to the condition type. The first
        // call reaches zero and the second must do no harm.
        service.Unregister(new ConstantProcessor());
        service.Unregister(new ConstantProcessor());
        Assert.Throws<ArgumentException>(() => service.Check(new ConstantCondition()));
    }

    private sealed class ConstantCondition : ICondition<ConstantCondition>
    {
        public bool Result;
        public string Key => "constant";
    }

    private sealed class UnregisteredCondition : ICondition
    {
        public string Key => "unregistered";
    }

    private sealed class ConstantProcessor : IConditionProcessor<ConstantCondition>
    {
        public bool IsInverted;
        /// <summary>
        /// Works as an exclusive or: true becomes false when inverted, and false becomes true.
        /// </summary>
        public bool Check(ConstantCondition condition) => condition.Result != IsInverted;
    }
}
