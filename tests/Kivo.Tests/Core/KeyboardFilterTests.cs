/*
 * Checks how the on-screen keyboard helper cleans typed text, and how an edit ends. The first test
 * sets the filter's limits and calls it directly; the second feeds characters and keys through the
 * input and waits for the callbacks. Both work on the shared OSKHelper instance taken in the
 * constructor.
 */
namespace Kivo.Tests;

/// <summary>Cleaning typed text.</summary>
public sealed class KeyboardFilterTests : FrameworkTest
{
    private readonly OSKHelper helper;

    public KeyboardFilterTests() => helper = OSKHelper.Instance;

    /// <summary>
    /// Letters are raised and long words broken: ten letters become groups of four, four and two. A
    /// closed tag such as &lt;b&gt; keeps its case, but an unclosed &lt; is plain text, so the
    /// letter after it is raised.
    /// </summary>
    [Theory]
    [InlineData("abcdefghij", "ABCD EFGH IJ")]
    [InlineData("ab cdefg", "AB CDE FG")]
    [InlineData("a<b>b</>c", "A<b>B</>C")]
    [InlineData("<!>abcdefg</>", "<!>ABCDEFG </>")]
    [InlineData("a\U0001F600b<", "AB<")]
    [InlineData("<z\U0001F600abcdefghijklmnopqrstuvwxyz", "<ZAB CDEF GHIJ K")]
    [InlineData("<b\U0001F600abcdefghijklmnopqrstuvwxyz", "<BAB CDEF GHIJ K")]
    public void TypedTextIsCasedBrokenLimitedAndCleaned(string typed, string expected)
    {
        var refused = new OSKBlackList();
        refused.AddRange(0x1F600, 0x1F64F);
        refused.AddRange('~', '~');
        (helper.richText, helper.blackList, helper.maxWordLength, helper.maxLength) = (true, refused, 5, 15);
        Assert.Equal(expected, helper.ProcessText(typed));
    }

    [Theory]
    [InlineData(Key.Enter, "accepted 12")]
    [InlineData(Key.Escape, "rejected 12")]
    public void AnEditEndsWithItsFilteredText(Key key, string outcome)
    {
        // Only digits pass this edit, so 1a2 arrives as 12. Either key hands over the filtered
        // text; they differ only in which callback receives it.
        helper.BeginEdit(false, true, false, false, null, 9, 9, null, text => Seen.Add($"accepted {text}"),
            text => Seen.Add($"rejected {text}"), null);
        InputFeed.Text("1a2");
        Step();
        InputFeed.Key(key, down: true);
        Step(2);
        AssertSeen(outcome);
        Assert.False(helper.GetIsActive());
    }
}
