/*
 * Encrypts and decrypts texts with AES. Both directions get their key from CreateAes, so a text
 * needs the same secret and salt for reading as for writing. The vector is stored in front of the
 * cipher text, which lets decryption work without further input.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Skirmish.Debug.Console;

/// <summary>
/// AES-256-CBC with a key derived from a shared secret. The encrypted text is Base64 of the vector's length, the vector and the
/// encrypted UTF-8 bytes.
/// </summary>
public static class Crypto
{
    /// <summary>
    /// Both belong to the stored format: with another value, texts encrypted earlier no longer
    /// decrypt.
    /// </summary>
    private const int Iterations = 1000, KeyLength = 32;

    public static string EncryptStringAES(string plainText, string sharedSecret, string salt)
    {
        ArgumentException.ThrowIfNullOrEmpty(plainText);
        using var aes = CreateAes(sharedSecret, salt);
        var length = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, aes.IV.Length);
        // For a 5-byte text: 4 bytes of length, 16 of vector and 16 of padded cipher text make 36
        // bytes, or 48 Base64 characters.
        return Convert.ToBase64String([.. length, .. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), aes.IV)]);
    }

    public static string DecryptStringAES(string cipherText, string sharedSecret, string salt)
    {
        ArgumentException.ThrowIfNullOrEmpty(cipherText);
        using var aes = CreateAes(sharedSecret, salt);
        using var stream = new MemoryStream(Convert.FromBase64String(cipherText));
        var vector = ReadByteArray(stream);
        // ReadByteArray has left the position just behind the vector, so the rest is cipher text.
        return Encoding.UTF8.GetString(aes.DecryptCbc(stream.ToArray().AsSpan((int)stream.Position), vector));
    }

    /// <summary>Reads a 32-bit little-endian length and as many bytes.</summary>
    /// <exception cref="InvalidDataException">The stream is too short.</exception>
    public static byte[] ReadByteArray(Stream stream)
    {
        var length = new byte[sizeof(int)];
        // Without throwOnEndOfStream a short read returns its count, and the caller gets the
        // documented exception.
        if (stream.ReadAtLeast(length, length.Length, throwOnEndOfStream: false) < length.Length)
            throw new InvalidDataException("Stream did not contain properly formatted byte array");
        var count = BinaryPrimitives.ReadInt32LittleEndian(length);
        // Checked before the allocation, so a damaged length cannot demand a huge array. It needs
        // a seekable stream.
        if (count < 0 || count > stream.Length - stream.Position)
            throw new InvalidDataException("Did not read byte array properly");
        var bytes = new byte[count];
        stream.ReadExactly(bytes);
        return bytes;
    }

    private static Aes CreateAes(string sharedSecret, string salt)
    {
        ArgumentException.ThrowIfNullOrEmpty(sharedSecret);
        // The instance brings a random vector of its own, which encryption stores and decryption
        // leaves unused. The caller disposes the instance.
        var aes = Aes.Create();
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(
            sharedSecret, Encoding.ASCII.GetBytes(salt), Iterations, HashAlgorithmName.SHA1, KeyLength);
        return aes;
    }
}
