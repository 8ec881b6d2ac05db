using System.Reflection;

namespace Skirmish.Framework.Serialization;

/// <summary>A serializable reference to a type by its full name and the name of its assembly.</summary>
public readonly record struct SerializedType(string? ClassName, string? AssemblyName)
{
    public SerializedType(Type type) : this(type.FullName, type.Assembly.GetName().Name)
    {
    }

    /// <summary>Null if a name is empty, or if there is no such assembly or type.</summary>
    public Type? Value
    {
        get
        {
            if (string.IsNullOrEmpty(ClassName) || string.IsNullOrEmpty(AssemblyName)) return null;
            try { return Assembly.Load(AssemblyName).GetType(ClassName); }
            catch (FileNotFoundException) { return null; }
            catch (Exception error)
            {
                Host.Current.Log.Exception(error);
                return null;
            }
        }
    }
}
