using System.Globalization;
using Skirmish.Framework.Logging;

namespace Skirmish.Debug.Logs;

public sealed partial class LogsRepository
{
    /// <param name="Time">Local.</param>
    public sealed record LogData(DateTime Time, string Condition, string StackTrace, LogLevel Type)
    {
        /// <summary>The group of the entry's tag; empty for an entry without one.</summary>
        public string Tag => field ??= FindTag();

        /// <summary>The message without its tag, and the lines of the stack trace.</summary>
        public IEnumerable<string> Lines =>
            $"{(Tag.Length > 0 ? Condition[(Condition.IndexOf(':') + 2)..] : Condition)}\n{StackTrace}".Trim('\n').Split('\n');

        /// <summary>The part of a tag such as "Storage.Cloud" before the point.</summary>
        public static string GetGroup(string tag) => tag.Split('.')[0];

        public override string ToString() => string.Create(
            CultureInfo.InvariantCulture, $"[{Time:yyyy-MM-dd HH-mm-ss}] {Type}: {Condition}\n{StackTrace}");

        private string FindTag() => Condition.IndexOf(": ", StringComparison.Ordinal) is > 0 and var end
            && DevLog.Tags.ContainsKey(Condition[..end]) ? GetGroup(Condition[..end]) : "";
    }
}
