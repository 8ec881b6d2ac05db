using Skirmish.Framework.Collections;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Prices;

/// <summary>A price that resolves to one of several concrete prices, selected by an argument.</summary>
public interface ICompositePrice<in T> : IPrice
{
    string IJsonConvertable.Key => "composite_price";

    IPrice Get(T argument);
}

public interface IPriceMergeable : IMergable<IPrice>;

public interface IConcretePriceMergeable<T> : IPriceMergeable where T : IPrice
{
    T Merge(T price);

    IPrice IMergable<IPrice>.Merge(IPrice price) => price is T concrete && CanMerge(price)
        ? Merge(concrete)
        : throw new ArgumentException($"Price {price} is not of type {typeof(T)}");
}
