/*
 * Contrasts two sets of parameter extensions that share their method names, hence the aliases:
 * Exact compares the precise type, while ByKind also accepts derived types. Both work on a list in
 * which Fast derives from Speed and comes first, so the two give different answers. A last test
 * covers an object that owns its parameters.
 */
using Skirmish.Framework.Parameters;
using ByKind = Skirmish.Framework.Parameters.ByKind.ParametersExtensions;
using Exact = Skirmish.Framework.Parameters.Exact.ParametersExtensions;

namespace Skirmish.Game.Tests.Framework;

public sealed class ParametersTests
{
    /// <summary>
    /// xUnit creates a new instance per test, so removals in one test do not reach another.
    /// </summary>
    private readonly List<IParameter> parameters = [new Fast(1), new Speed(2), new Speed(3), new Level(4)];

    [Fact]
    public void Exact_lookups_skip_derived_types()
    {
        Assert.Equal(2, Exact.GetParameter<Speed>(parameters)!.Value);
        Assert.Equal(4, Exact.GetParameter<Level>(parameters).Value);
        Assert.False(Exact.TryGetParameter<Other>(parameters, out var other));
        Assert.Equal(default, other);
        // Removes the first exact match, Speed2, and leaves Speed3.
        Exact.RemoveParameter<Speed>(parameters);
        Assert.Equal("Fast1 Speed3 Level4", string.Join(" ", parameters));
        Assert.False(Exact.ContainParameter<Speed>([new Fast(1)]));
    }

    [Fact]
    public void Lookups_by_kind_match_derived_types_but_SetParameter_matches_exactly()
    {
        Assert.Equal(1, ByKind.GetParameter<Speed>(parameters)!.Value);
        Assert.Equal(3, ByKind.GetParameters<Speed>(parameters).Count);
        // Given an instance, the lookup goes by equality: it finds Speed3, although Fast1 is the
        // first of that kind.
        Assert.Equal(3, ByKind.GetParameter(parameters, new Speed(3))!.Value);
        ByKind.SetParameter(parameters, new Speed(5));
        ByKind.SetParameter(parameters, new Other(6));
        ByKind.RemoveParameter<Speed>(parameters);
        // Speed5 took the place of Speed2 and not of Fast1, Other6 was appended as a new type, and
        // the removal by kind then took Fast1.
        Assert.Equal("Speed5 Speed3 Level4 Other6", string.Join(" ", parameters));
        IParameter[] array = [new Speed(1)];
        // An array is not updated in place: the result holds the new parameter after the existing
        // one of the same type.
        Assert.Equal("Speed1 Speed2", string.Join<IParameter>(" ", ByKind.SetParameter(array, new Speed(2))));
    }

    [Fact]
    public void Owner_keeps_one_parameter_per_type()
    {
        var owner = new Owner();
        owner.SetParameter(new AnalyticsTagParameter("a", false));
        owner.SetParameter(new OfferInfoParameter("offer", true, "menu"));
        // Replaces the first tag at its old place, so the order of keys is unchanged.
        owner.SetParameter(new AnalyticsTagParameter());
        Assert.Equal(["analytics_tag_parameter", "offer_info_parameter"], owner.Parameters.Select(parameter => parameter.Key));
        Assert.True(owner.TryGetParameter<AnalyticsTagParameter>(out var tag));
        Assert.Equal("undefined_tag", tag.Value);
        owner.RemoveParameter<AnalyticsTagParameter>();
        Assert.False(owner.TryGetParameter<AnalyticsTagParameter>(out _));
    }

    private record Speed(int Value) : IParameter
    {
        /// <summary>
        /// Sealed, because a derived record would otherwise generate its own ToString; GetType
        /// still yields "Fast" there.
        /// </summary>
        public sealed override string ToString() => $"{GetType().Name}{Value}";
    }

    private sealed record Fast(int Value) : Speed(Value);

    private readonly record struct Level(int Value) : IParameter
    {
        public override string ToString() => $"Level{Value}";
    }

    private readonly record struct Other(int Value) : IParameter
    {
        public override string ToString() => $"Other{Value}";
    }

    private sealed class Owner : IWithParameters<IParameterJson>
    {
        public List<IParameterJson> Parameters { get; } = [];
    }
}
