/*
 * Translates field by field between the types that GameServerClient works with and those of the
 * server's endpoints: storage requests go one way, replies the other, and sessions both ways.
 * Conversions of lists and accounts call the smaller ones for their parts. NotNullIfNotNull tells
 * the compiler that a non-null argument gives a non-null result, so the nested calls can fill
 * lists of non-null elements without warnings. Lists are copied into arrays at once: a null list
 * stays null, an empty one stays empty.
 */
using System.Diagnostics.CodeAnalysis;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Backend.Services.Bridge;

/// <summary>Converts between the records of the client and those of the server's JSON. Null becomes null.</summary>
public static class CrvConvert
{
    /// <summary>
    /// CreateTime counts Unix seconds, while the server's type takes a point in time, so it is
    /// added to the epoch: 86400 becomes one day after it.
    /// </summary>
    [return: NotNullIfNotNull(nameof(session))]
    public static Session? ToCrvSession(this NakamaSession? session) => session == null ? null : new(
        session.AuthToken, session.RefreshToken, session.Created, CrvConstants.Epoch.AddSeconds(session.CreateTime));

    /// <summary>
    /// Not a plain copy: the constructor reads the user, the variables and the expiry times from
    /// the tokens and throws a CrvException if one cannot be read. CreateTime becomes the moment of
    /// this conversion. With an empty refresh token, RefreshExpireTime stays at the epoch, so
    /// IsValidFor returns false.
    /// </summary>
    [return: NotNullIfNotNull(nameof(session))]
    public static NakamaSession? ToNakamaSession(this Session? session) =>
        session == null ? null : new(session.AuthToken, session.RefreshToken, session.Created);

    /// <summary>
    /// Copies the tokens without reading them; that happens when the client creates or refreshes a
    /// NakamaSession. A null reply stays null, so that the client can report it.
    /// </summary>
    [return: NotNullIfNotNull(nameof(session))]
    public static NakamaApiSession? ToNakamaApiSession(this WebApiSession? session) =>
        session == null ? null : new(session.Token, session.RefreshToken, session.Created);

    /// <summary>
    /// Passes the version on, so that only this version is deleted, and sets no user.
    /// </summary>
    [return: NotNullIfNotNull(nameof(id))]
    public static StorageObjectIdentifier? ToCrvStorageObjectIdentifier(this NakamaStorageDeleteId? id) =>
        id == null ? null : new(id.Collection, id.Key, id.Version);

    /// <summary>
    /// The user id needs its argument name: by position it would land where the conversion above
    /// puts the version. No version is set here.
    /// </summary>
    [return: NotNullIfNotNull(nameof(id))]
    public static StorageObjectIdentifier? ToCrvStorageObjectIdentifier(this NakamaStorageReadId? id) =>
        id == null ? null : new(id.Collection, id.Key, UserId: id.UserId);

    /// <summary>
    /// The version goes through unchanged, because null, * and a concrete version each mean
    /// something different for the write. So do the permission numbers, which are 1 and 1 unless
    /// the caller chose others.
    /// </summary>
    [return: NotNullIfNotNull(nameof(write))]
    public static StorageObjectUpdate? ToCrvStorageObjectUpdate(this NakamaStorageWrite? write) => write == null ? null : new(
        write.Collection, write.Key, write.Value, write.Version, write.PermissionRead, write.PermissionWrite);

    /// <summary>
    /// The arguments follow the order of the record's parameters. Several neighbours are strings,
    /// so compare both lists when adding a field.
    /// </summary>
    [return: NotNullIfNotNull(nameof(stored))]
    public static NakamaStorageObject? ToNakamaStorageObject(this StorageObject? stored) => stored == null ? null : new(
        stored.Collection, stored.CreateTime, stored.Key, stored.PermissionRead, stored.PermissionWrite, stored.UpdateTime,
        stored.UserId, stored.Value, stored.Version);

    /// <summary>
    /// Leaves out the page's cursor, as the result of a read has no place for it. Use
    /// ToNakamaStorageObjectList where the caller must fetch further pages.
    /// </summary>
    [return: NotNullIfNotNull(nameof(page))]
    public static NakamaStorageObjects? ToNakamaStorageObjects(this StorageObjectCollection? page) =>
        page == null ? null : new(page.Objects?.Select(item => item.ToNakamaStorageObject()).ToArray());

    /// <summary>
    /// Takes the same source type as the method above, but keeps the cursor that continues the
    /// listing.
    /// </summary>
    [return: NotNullIfNotNull(nameof(page))]
    public static NakamaStorageObjectList? ToNakamaStorageObjectList(this StorageObjectCollection? page) =>
        page == null ? null : new(page.Cursor, page.Objects?.Select(item => item.ToNakamaStorageObject()).ToArray());

    /// <summary>
    /// The version is kept so that a later NakamaStorageWrite can name it and be refused if the
    /// object has changed since.
    /// </summary>
    [return: NotNullIfNotNull(nameof(acknowledgement))]
    public static NakamaStorageObjectAck? ToNakamaStorageObjectAck(this StorageObjectAcknowledgement? acknowledgement) =>
        acknowledgement == null ? null : new(
            acknowledgement.Collection, acknowledgement.Key, acknowledgement.UserId, acknowledgement.Version);

    [return: NotNullIfNotNull(nameof(acknowledgements))]
    public static NakamaStorageObjectAcks? ToNakamaStorageObjectAcks(
        this StorageObjectUpdateAcknowledgements? acknowledgements) => acknowledgements == null ? null
            : new(acknowledgements.Acknowledgements?.Select(item => item.ToNakamaStorageObjectAck()).ToArray());

    /// <summary>
    /// Vars is passed on as the same dictionary, not a copy, so a change to it shows in both
    /// records.
    /// </summary>
    [return: NotNullIfNotNull(nameof(device))]
    public static NakamaAccountDevice? ToNakamaAccountDevice(this AccountDevice? device) =>
        device == null ? null : new(device.Id, device.Vars);

    /// <summary>
    /// GameCenterId and GamecenterId differ in spelling, so a mapping by exact name would miss this
    /// field.
    /// </summary>
    [return: NotNullIfNotNull(nameof(user))]
    public static NakamaUser? ToNakamaUser(this User? user) => user == null ? null : new(
        user.AppleId, user.AvatarUrl, user.CreateTime, user.DisplayName, user.EdgeCount, user.FacebookId,
        user.FacebookInstantGameId, user.GameCenterId, user.GoogleId, user.Id, user.LangTag, user.Location, user.Metadata,
        user.Online, user.SteamId, user.Timezone, user.UpdateTime, user.Username);

    /// <summary>
    /// User needs no null check here, since ToNakamaUser is an extension method that accepts null.
    /// Devices does, because Select throws on a null sequence.
    /// </summary>
    [return: NotNullIfNotNull(nameof(account))]
    public static NakamaAccount? ToNakamaAccount(this Account? account) => account == null ? null : new(
        account.CustomId, account.Devices?.Select(item => item.ToNakamaAccountDevice()).ToArray(), account.DisableTime,
        account.Email, account.User.ToNakamaUser(), account.VerifyTime, account.Wallet);

    [return: NotNullIfNotNull(nameof(users))]
    public static NakamaUsers? ToNakamaUsers(this UserCollection? users) =>
        users == null ? null : new(users.Users?.Select(item => item.ToNakamaUser()).ToArray());

    /// <summary>
    /// UserIdOne, UserIdTwo and Username are neighbouring strings, so a swap would go unnoticed by
    /// the compiler.
    /// </summary>
    [return: NotNullIfNotNull(nameof(message))]
    public static NakamaChannelMessage? ToNakamaChannelMessage(this ChannelMessage? message) => message == null ? null : new(
        message.ChannelId, message.Code, message.Content, message.CreateTime, message.GroupId, message.MessageId,
        message.Persistent, message.RoomName, message.SenderId, message.UpdateTime, message.UserIdOne, message.UserIdTwo,
        message.Username);

    /// <summary>
    /// The cacheable cursor comes first and the next cursor last; swapped, they would still
    /// compile.
    /// </summary>
    [return: NotNullIfNotNull(nameof(messages))]
    public static NakamaChannelMessageList? ToNakamaChannelMessageList(this GetChannelMessagesResult? messages) =>
        messages == null ? null : new(
            messages.CacheableCursor, messages.Messages?.Select(item => item.ToNakamaChannelMessage()).ToArray(),
            messages.NextCursor);

    [return: NotNullIfNotNull(nameof(record))]
    public static NakamaLeaderboardRecord? ToNakamaLeaderboardRecord(this LeaderboardRecord? record) =>
        record == null ? null : new(
            record.CreateTime, record.ExpiryTime, record.LeaderboardId, record.MaxNumScore, record.Metadata, record.NumScore,
            record.OwnerId, record.Rank, record.Score, record.Subscore, record.UpdateTime, record.Username);

    /// <summary>
    /// Converts two lists independently: OwnerRecords may be null while Records has entries. Each
    /// pair, the cursors and the lists, shares one type, so only the order keeps them apart.
    /// </summary>
    [return: NotNullIfNotNull(nameof(records))]
    public static NakamaLeaderboardRecordList? ToNakamaLeaderboardRecordList(this GetLeaderboardRecordsResult? records) =>
        records == null ? null : new(
            records.NextCursor, records.PrevCursor,
            records.OwnerRecords?.Select(item => item.ToNakamaLeaderboardRecord()).ToArray(),
            records.Records?.Select(item => item.ToNakamaLeaderboardRecord()).ToArray());

    [return: NotNullIfNotNull(nameof(notification))]
    public static NakamaNotification? ToNakamaNotification(this Notification? notification) => notification == null ? null : new(
        notification.Code, notification.Content, notification.CreateTime, notification.Id, notification.Persistent,
        notification.SenderId, notification.Subject);

    /// <summary>
    /// Carries one cursor, the cacheable one, unlike the message list, which also has a next
    /// cursor.
    /// </summary>
    [return: NotNullIfNotNull(nameof(notifications))]
    public static NakamaNotificationList? ToNakamaNotificationList(this GetNotificationsResult? notifications) =>
        notifications == null ? null : new(
            notifications.CacheableCursor, notifications.Notifications?.Select(item => item.ToNakamaNotification()).ToArray());
}
