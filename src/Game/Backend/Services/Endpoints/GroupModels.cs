using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

public sealed record GroupModel : Group
{
    private readonly ConvertedJson deserializedMetadata = new();

    public GroupModel(Group group) : base(group) { }

    public T? GetDeserializedMetadata<T>(JsonSerializerSettings? settings = null) =>
        deserializedMetadata.As(() => JsonConvert.DeserializeObject<T>(Metadata ?? "", settings));
}

/// <param name="Cursor">Continues the list; null after the last page.</param>
public sealed record ListGroupsResultModel(IReadOnlyList<GroupModel> Groups, string? Cursor)
{
    public ListGroupsResultModel(GetGroupsResult result)
        : this([.. result.Groups.Select(group => new GroupModel(group))], result.Cursor)
    {
    }
}

/// <summary>The groups of one player.</summary>
/// <param name="Cursor">Continues the list; null after the last page.</param>
public sealed record ListUserGroupsModel(IReadOnlyList<UserGroupModel> UserGroups, string? Cursor)
{
    public ListUserGroupsModel(GetUserGroupsResult result)
        : this([.. result.Groups.Select(entry => new UserGroupModel(new GroupModel(entry.Group!), entry.State))], result.Cursor)
    {
    }
}

public sealed record UserGroupModel(GroupModel Group, GroupUserState State);

/// <summary>The members of one group.</summary>
/// <param name="Cursor">Continues the list; null after the last page.</param>
public sealed record ApiGroupUserList(IReadOnlyList<GroupUserListGroupUser> GroupUsers, string? Cursor)
{
    public ApiGroupUserList(GetGroupUsersResult result)
        : this([.. result.GroupUsers.Select(entry => new GroupUserListGroupUser(new ApiUser(entry.User!), entry.State))],
            result.Cursor)
    {
    }
}

public sealed record GroupUserListGroupUser(ApiUser User, GroupUserState State);

/// <param name="Errors">The server's reason for each user that was not added; null if it has not confirmed any user.</param>
public sealed record AddGroupUsersExclusivelyResult(IReadOnlyDictionary<string, string>? Errors)
{
    public bool IsUserAdded(string userId) => Errors?.ContainsKey(userId) == false;
}
