/*
 * Wraps the group data received from the server in read-only interfaces, so that callers do not
 * depend on the wire types. A result model wraps its entries in turn: ListUserGroupsModel makes a
 * UserGroupModel for each entry, which makes a GroupModel, which makes a GroupFiltersModel if the
 * group has filters. Lists of groups are built in the constructor, whereas GroupModel reads its
 * plain values from the wrapped object on each access. Cursors are passed on unchanged.
 */
using Newtonsoft.Json;
using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>Values that groups are searched by: four numbers and a text.</summary>
public interface IGroupFilters
{
    int? Filter1 { get; }
    int? Filter2 { get; }
    int? Filter3 { get; }
    int? Filter4 { get; }
    string? Filter5 { get; }
}

public interface IGroup : INakamaGroup
{
    /// <summary>Null if the group has none.</summary>
    IGroupFilters? Filters { get; }

    /// <summary>Reads the metadata once, and returns the same object afterwards.</summary>
    T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null);
}

public interface IListGroupsResult
{
    IReadOnlyList<IGroup> Groups { get; }

    /// <summary>Continues the list; null after the last page.</summary>
    string? Cursor { get; }
}

/// <summary>The groups of one player.</summary>
public interface IListUserGroupsResult
{
    IReadOnlyList<IUserGroupItem> UserGroups { get; }

    /// <summary>Continues the list; null after the last page.</summary>
    string? Cursor { get; }
}

public interface IUserGroupItem
{
    IGroup Group { get; }
    GroupUserState State { get; }
}

public interface IAddGroupUsersExclusivelyResult
{
    /// <summary>The server's reason for each user that was not added; null if it has not confirmed any user.</summary>
    IReadOnlyDictionary<string, string>? Errors { get; }

    bool IsUserAdded(string userId);
}

public static class GroupFiltersExtensions
{
    /// <summary>
    /// The number 0 and an empty text count as values; just null counts as unset. Filter5 is tested
    /// apart because a string cannot join the chain of int? values.
    /// </summary>
    public static bool IsEmpty(this IGroupFilters filters) =>
        (filters.Filter1 ?? filters.Filter2 ?? filters.Filter3 ?? filters.Filter4) == null && filters.Filter5 == null;
}

/// <summary>
/// Accepts a null list, and then each filter reads as null.
/// </summary>
public sealed class GroupFiltersModel(GroupFilterList? filters) : IGroupFilters
{
    /// <summary>The number of filters.</summary>
    public const int Capacity = 5;

    public int? Filter1 => filters?.Filter1;
    public int? Filter2 => filters?.Filter2;
    public int? Filter3 => filters?.Filter3;
    public int? Filter4 => filters?.Filter4;
    public string? Filter5 => filters?.Filter5;
}

public sealed class GroupModel(Group group) : IGroup
{
    private readonly Group group = group;
    /// <summary>
    /// Belongs to this instance, so two models of the same group convert the metadata separately.
    /// </summary>
    private readonly ConvertedJson deserializedMetadata = new();

    /// <summary>
    /// Made once, so repeated reads return the same object. Null is kept, which lets callers tell a
    /// group without filters from one whose filters are all unset.
    /// </summary>
    public IGroupFilters? Filters { get; } = group.Filters == null ? null : new GroupFiltersModel(group.Filters);

    public string? AvatarUrl => group.AvatarUrl;
    public string? CreateTime => group.CreateTime;
    public string? CreatorId => group.CreatorId;
    public string? Description => group.Description;
    public int EdgeCount => group.EdgeCount;
    public string? Id => group.Id;
    public string? LangTag => group.LangTag;
    public int MaxCount => group.MaxCount;
    public string? Metadata => group.Metadata;
    public string? Name => group.Name;
    public bool Open => group.Open;
    public string? UpdateTime => group.UpdateTime;

    public T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null) =>
        deserializedMetadata.As<T>(Metadata, settings);
}

public sealed class ListGroupsResultModel(GetGroupsResult result) : IListGroupsResult
{
    public IReadOnlyList<IGroup> Groups { get; } = [.. result.Groups.Select(group => new GroupModel(group))];
    public string? Cursor { get; } = result.Cursor;
}

public sealed class ListUserGroupsModel(GetUserGroupsResult result) : IListUserGroupsResult
{
    /// <summary>
    /// Needs a list from the server, even if it is an empty one; a null makes the constructor
    /// throw.
    /// </summary>
    public IReadOnlyList<IUserGroupItem> UserGroups { get; } = [.. result.Groups!.Select(entry => new UserGroupModel(entry))];
    public string? Cursor { get; } = result.Cursor;
}

public sealed class UserGroupModel(GroupUser entry) : IUserGroupItem
{
    public IGroup Group { get; } = new GroupModel(entry.Group!);
    /// <summary>
    /// The cast is unchecked: a number that GroupUserState does not define is kept as it is and
    /// raises no exception, so a switch over the state needs a default case.
    /// </summary>
    public GroupUserState State { get; } = (GroupUserState)entry.State;
}

public sealed class AddGroupUsersExclusivelyResult(IReadOnlyDictionary<string, string>? errors) : IAddGroupUsersExclusivelyResult
{
    public IReadOnlyDictionary<string, string>? Errors => errors;

    /// <summary>
    /// Three cases: with null errors the result is false, because nothing is confirmed; with errors
    /// that contain the user it is false; with errors that lack the user, including an empty
    /// dictionary, it is true. Comparing with false is what turns the null case into false.
    /// </summary>
    public bool IsUserAdded(string userId) => errors?.ContainsKey(userId) == false;
}

public sealed class ApiGroupUserList(GetGroupUsersResult result) : INakamaGroupUserList
{
    public string? Cursor { get; } = result.Cursor;

    /// <summary>
    /// Evaluated lazily: each pass over the sequence, including the one in ToString, creates new
    /// wrapper objects. Copy it to a list if the same instances are needed twice.
    /// </summary>
    public IEnumerable<INakamaGroupUser> GroupUsers { get; } =
        result.GroupUsers!.Select(entry => new GroupUserListGroupUser(entry));

    public override string ToString() => $"Cursor: {Cursor}, GroupUsers: [{string.Join(", ", GroupUsers)}], ";
}

public sealed class GroupUserListGroupUser(GroupUser entry) : INakamaGroupUser
{
    public int State { get; } = entry.State;
    public INakamaUser User { get; } = new ApiUser(entry.User!);

    public override string ToString() => $"State: {State}, User: {User}, ";
}
