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
        host.Log.IsPrinted = false;
        host.Log.Written += entry => log.Add(entry.Text);
        context = new ConditionsContext(
            [new AndConditionProcessor(service), new OrConditionProcessor(service), new SayProcessor()], service);
    }

    public void Dispose() => host.Dispose();

    // "yes" and "no" say so, "?" has no processor: asking it is an error.
    [Theory]
    [InlineData("and yes yes", true)]
    [InlineData("and no ?", false)]
    [InlineData("and yes ?", null)]
    [InlineData("or no yes ?", true)]
    [InlineData("or no no", false)]
    [InlineData("or no ?", null)]
    [InlineData("and", true)]
    [InlineData("or", false)]
    public void Lists_are_asked_as_far_as_needed(string text, bool? expected)
    {
        var parts = text.Split(' ');
        var conditions = parts[1..].Select(part => part == "?" ? (ICondition)new Unheard() : new Say { Holds = part == "yes" }).ToArray();
        ICondition condition = parts[0] == "and" ? new AndCondition(conditions) : new OrCondition(conditions);
        if (expected != null) Assert.Equal(expected, service.Check(new OrCondition(condition)));
        else Assert.Equal($"Processor for type '{typeof(Unheard).FullName}' not found",
            Assert.Throws<ArgumentException>(() => service.Check(condition)).Message);
    }

    [Fact]
    public void Conditions_are_read_with_their_parts()
    {
        var read = JsonConvert.DeserializeObject<ICondition>(
            """{"key":"or","conditions":[{"key":"and","conditions":[]},{"key":"or"}]}""", new ConditionConverterRead());
        Assert.True(service.Check(read!));
        Assert.Empty(Assert.IsType<OrCondition>(((OrCondition)read!).Conditions[1]).Conditions);
    }

    [Fact]
    public void An_empty_list_is_worth_a_warning_to_who_listens()
    {
        service.CheckAll(null);
        DevLog.Tags[IConditionsService.TAG] = true;
        service.CheckAll([]);
        Assert.Equal(["Conditions: No conditions to trigger"], log);
    }

    [Fact]
    public void A_processor_stays_until_the_last_registration_ends()
    {
        service.Register(new SayProcessor { IsContrary = true });
        Assert.False(service.Check(new Say { Holds = true }));
        context.Dispose();
        Assert.False(service.Check(new Say { Holds = true }));
        service.Unregister(new SayProcessor());
        service.Unregister(new SayProcessor());
        Assert.Throws<ArgumentException>(() => service.Check(new Say()));
    }

    private sealed class Say : ICondition<Say>
    {
        public bool Holds;
        public string Key => "say";
    }

    private sealed class Unheard : ICondition
    {
        public string Key => "unheard";
    }

    private sealed class SayProcessor : IConditionProcessor<Say>
    {
        public bool IsContrary;
        public bool Check(Say condition) => condition.Holds != IsContrary;
    }
}
