namespace Skirmish.Backend.Accounts.Login;

/// <summary>What the player has agreed to if no account has the e-mail address.</summary>
public enum EmailRegistration
{
    None,

    /// <summary>The account of this computer gets the address.</summary>
    Link,

    /// <summary>A new account gets the address, because the account of this computer belongs to another player.</summary>
    NewAccount,
}

/// <summary>Not a record, because its ToString would write the password to logs.</summary>
public sealed class EmailCredentials(string address, string password, EmailRegistration registration = EmailRegistration.None)
{
    public string Address => address;
    public string Password => password;
    public EmailRegistration Registration => registration;
}

public enum EmailLoginResult
{
    /// <summary>Also if the server refuses for a reason that the player cannot change.</summary>
    NoConnection,

    Success,
    WrongPassword,
    InvalidAddress,

    /// <summary>The operator of the server has closed the account.</summary>
    Blocked,

    /// <summary>The stored log-in cannot be read, and the player has not agreed to start with a new one.</summary>
    LockedKeyStore,

    /// <summary>No account has the address. The player can agree to <see cref="EmailRegistration.Link"/>.</summary>
    CanLink,

    /// <summary>No account has the address. The player can agree to <see cref="EmailRegistration.NewAccount"/>.</summary>
    CanCreate,
}
