/*
 * Lets Json.NET store the notifying and thread-safe lists as plain arrays. Reading first builds an
 * ordinary List and hands it to the constructor of the target list, so loading raises no change of
 * that list. Writing goes through the list item by item. One family of converters finds the closed
 * type by reflection and so serves a whole generic list; the other is fixed to one closed type and
 * creates it with a delegate.
 */
using Newtonsoft.Json;

namespace Skirmish.Storage.Lists;

/// <summary>Stores every closed type of one generic list as a plain JSON array.</summary>
public abstract class GenericListConverterFactory : JsonConverter
{
    protected abstract Type GenericListType { get; }

    /// <summary>
    /// Only the list type itself matches: NotifyList&lt;int&gt; does, a class derived from it does
    /// not.
    /// </summary>
    public override bool CanConvert(Type objectType) =>
        objectType.IsGenericType && objectType.GetGenericTypeDefinition() == GenericListType;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // The type argument gives the element type, so NotifyList<int> is read through List<int>.
        // JSON null gives null items, which the list constructors turn into an empty list.
        var items = serializer.Deserialize(reader, typeof(List<>).MakeGenericType(objectType.GetGenericArguments()[0]));
        return Activator.CreateInstance(objectType, [items]);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        writer.WriteStartArray();
        foreach (var item in (System.Collections.IEnumerable)value!) serializer.Serialize(writer, item);
        writer.WriteEndArray();
    }
}

public sealed class NotifyListConverter : GenericListConverterFactory
{
    protected override Type GenericListType => typeof(NotifyList<>);
}

public sealed class ThreadSafeListConverter : GenericListConverterFactory
{
    protected override Type GenericListType => typeof(ThreadSafeList<>);
}

public sealed class ThreadSafeNotifyListConverter : GenericListConverterFactory
{
    protected override Type GenericListType => typeof(ThreadSafeNotifyList<>);
}

/// <summary>Stores one closed list type as a plain JSON array. JSON null is read as an empty list.</summary>
public abstract class TypedListConverter<TList, T>(Func<List<T>?, TList> create) : JsonConverter<TList> where TList : IList<T>
{
    public override TList ReadJson(
        JsonReader reader, Type objectType, TList? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        create(serializer.Deserialize<List<T>>(reader));

    public override void WriteJson(JsonWriter writer, TList? value, JsonSerializer serializer)
    {
        // Enumerating takes one snapshot of a thread-safe list; ToList would lock separately for Count and CopyTo.
        writer.WriteStartArray();
        foreach (var item in value!) serializer.Serialize(writer, item);
        writer.WriteEndArray();
    }
}

public sealed class NotifyListConverter<T>() : TypedListConverter<NotifyList<T>, T>(items => new(items));

public sealed class ThreadSafeListConverter<T>() : TypedListConverter<ThreadSafeList<T>, T>(items => new(items));

public sealed class ThreadSafeNotifyListConverter<T>() : TypedListConverter<ThreadSafeNotifyList<T>, T>(items => new(items));
