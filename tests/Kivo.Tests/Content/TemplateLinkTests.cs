/*
 * Checks how a prefab link builds an instance of its template and applies recorded changes to it.
 * Build fills a link through a recorder: a target record picks a component, by file ID or by
 * object name, and the field and property records after it change that component until the next
 * target. Wrap nests such links, and a key of ID pairs then leads down to the inner instance.
 * Subject takes the changes and notes its number at creation, which shows whether they came in
 * time.
 */
using static Kivo.ComponentGameObjectFlags;
using static Kivo.Tests.LinkRecorder;

namespace Kivo.Tests;

/// <summary>Recorded changes applied to linked templates.</summary>
public class TemplateLinkTests : FrameworkTest
{
    private const int TransformID = 10;
    private const int SubjectID = 11;
    /// <summary>
    /// The plus sign is how reflection names a nested type; renaming or moving Subject breaks the
    /// lookup.
    /// </summary>
    private const string SubjectClass = "Kivo.Tests.TemplateLinkTests+Subject";

    private readonly SceneObject leaf = Template.Build("Leaf", root =>
    {
        // With two children of one name, a lookup by name yields the second, which later tests
        // count on.
        _ = new SceneObject("Twin", root.Transform);
        _ = new SceneObject("Twin", root.Transform);
        Identify(root, 100, (TransformID, root.Transform), (SubjectID, root.AddComponent<Subject>()));
    });

    private enum Mood
    {
        Calm,
        Cross,
    }

    [Fact]
    public void EveryKindOfValueArrivesBeforeTheInstanceWakes()
    {
        var mesh = new Mesh();
        PrefabLink link = Build(leaf, records =>
        {
            records.Target("Engine.Transform, Engine", TransformID);
            records.Property("localScale", records.Floats(1, 2, 3));
            records.Property("localPosition.y", Bits(7));
            records.Target(SubjectClass, SubjectID);
            records.Field("number", 5);
            records.Field("text", records.Text("Tor ü"));
            records.Field("mood", records.Text("Cross"));
            records.Field("small", 7);
            records.Field("asset", records.Listed(mesh));
            // A field record with a dotted path has no effect here, so y stays 0, whereas the
            // property record after it does set x.
            records.Field("point.y", Bits(9));
            records.Property("point.x", Bits(1.5f));
            records.Property("Turn", records.Floats(0, 1, 0, 0));
        });

        Subject subject = link.GetComponentInChildren<Subject>()!;
        Assert.Equal("Leaf", subject.Name);
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(0, 7, 0)), (subject.Transform.LocalScale, subject.Transform.LocalPosition));
        Assert.Equal((5, "Tor ü", Mood.Cross, (short)7), (subject.NumberAtCreation, subject.text, subject.mood, subject.small));
        Assert.Equal((new Vector2(1.5f, 0), new Quaternion(0, 1, 0, 0)), (subject.point, subject.Turn));
        Assert.Same(mesh, subject.asset);
        // The records are used up once applied. The template keeps its own values, and copying the
        // link brings the built instance along without building a second.
        Assert.Empty(link.dataStream);
        Assert.Equal(0, leaf.GetComponent<Subject>()!.number);
        Assert.Single(link.Instantiate().GetComponentsInChildren<Subject>());
    }

    [Fact]
    public void ArraysAndListsAreResizedAndIndexed()
    {
        Subject subject = Changed(records =>
        {
            // "$" sets a length and keeps what fits: items grows from one to three, the new ones
            // being real objects of weight 0, and index 7 is ignored as past the end. The list [1,
            // 2] shrinks to [1], then grows to [1, 0, 0], so the 2 does not return.
            records.Property("items$", 3);
            records.Property("items[2].weight", 8);
            records.Property("items[7].weight", 9);
            records.Property("list$", 1);
            records.Property("list$", 3);
            records.Property("list[2]", 6);
            records.Property("list[3]", 9);
            records.Property("Row$", 2);
            records.Property("Row[1]", 4);
        });

        Assert.Equal([1, 0, 8], subject.items.Select(item => item.weight));
        Assert.Equal([1, 0, 6], subject.list);
        Assert.Equal([0, 4], subject.Row);
    }

    [Fact]
    public void FaultyRecordsCostOnlyWhatFollowsThemAmongTheirComponentsFields()
    {
        PrefabLink link = Build(leaf, records =>
        {
            // Not a component type, so nothing is attached: the second twin ends with two
            // components, its Transform and the Subject created below.
            records.Target("System.Text.StringBuilder", name: "Twin", create: true);
            records.Target(SubjectClass, fileID: 999);
            records.Field("number", 1);
            records.Target(SubjectClass, SubjectID);
            records.Field("number", 2);
            // 70000 does not fit a short, which ends at 32767. That fault drops the field records
            // left for this target, so number stays 2, but the properties after it are still
            // applied.
            records.Field("small", 70000);
            records.Field("number", 3);
            records.Property("text", 5000);
            // The unknown first part is passed over, and small on the Subject itself becomes 4.
            records.Property("absent.small", 4);
            records.Target(SubjectClass, name: "Twin", create: true);
            records.Field("number", 5);
        });

        Assert.Equal([(2, 4), (5, 0)], link.GetComponentsInChildren<Subject>().Select(each => (each.number, (int)each.small)));
        Assert.Equal([1, 2], link.PrefabInstance!.Tree().Skip(1).Select(twin => twin.Components.Count));
    }

    /// <summary>
    /// At version 9 "enabled" reaches the property and "Enabled" misses it; at version 8 the
    /// capital is accepted as well.
    /// </summary>
    [Theory]
    [InlineData(8, "Enabled", false)]
    [InlineData(9, "Enabled", true)]
    [InlineData(9, "enabled", false)]
    public void OnlyOldDataMatchesNamesInAnyCase(int version, string member, bool stillEnabled)
    {
        Subject subject = Changed(records =>
        {
            records.Link.prefabLinkVersion = version;
            records.Property(member, 0);
        });
        Assert.Equal(stillEnabled, subject.Enabled);
    }

    /// <summary>
    /// The key pairs each link's ID with the GUID of the template holding it, from the inside out:
    /// 21 in 200, then 31 in 300. Data of version 9 adds the outermost pair, 41 in 400, which
    /// version 10 leaves out.
    /// </summary>
    [Theory]
    [InlineData(10, new uint[] { 21, 200, 31, 300 })]
    [InlineData(9, new uint[] { 21, 200, 31, 300, 41, 400 })]
    public void OuterChangesWinThreeLevelsDown(int version, uint[] positions)
    {
        SceneObject branch = Wrap(leaf, 200, 21, records =>
        {
            records.Target(SubjectClass, SubjectID);
            records.Field("number", 1);
            records.Field("small", 1);
        });
        SceneObject tree = Wrap(Wrap(branch, 300, 31, _ => { }), 400, 41, records =>
        {
            records.Link.prefabLinkVersion = version;
            records.Target(SubjectClass, SubjectID, key: Key(positions));
            records.Field("number", 2);
        });

        Subject subject = Assert.Single(tree.Instantiate().GetComponentsInChildren<Subject>());
        // The outer 2 replaces the inner 1 before creation, while small, which only the inner link
        // changes, keeps its 1.
        Assert.Equal((2, 1), (subject.NumberAtCreation, (int)subject.small));
    }

    [Fact]
    public void ReferenceReachesIntoANestedInstance()
    {
        PrefabLink link = Build(Wrap(leaf, 200, 21, _ => { }), records =>
        {
            records.Target(SubjectClass, name: "Link", create: true);
            // The key leads through link 21 of template 200 to the leaf, and the ID names its
            // Transform. The member's type then decides what arrives: the scene object for place,
            // the Subject for Other.
            records.Field("place", records.Reference(records.Link, Key(21, 200), TransformID, typeof(Subject)));
            records.Property("Other", records.Reference(records.Link, Key(21, 200), TransformID, typeof(Subject)));
        });

        Subject[] subjects = link.GetComponentsInChildren<Subject>();
        Assert.Same(subjects[1], subjects[0].Other);
        Assert.Same(subjects[1].SceneObject, subjects[0].place);
    }

    [Fact]
    public void ObjectsAreChangedAndExtrasAttachedUntilTheLinkGoes()
    {
        SceneObject hat = Template.Build("Hat", root => root.Transform.LocalPosition = Vector3.Up);
        PrefabLink link = Build(leaf, records =>
        {
            int twin = records.Pooled("Twin");
            records.Link.componentGameObjectInfo =
            [
                new()
                {
                    prefabLinkHash = OwnKey,
                    prefabGuid = twin,
                    componentGameObjectFlags = hasActiveDisabled | hasLayer | hasTag,
                    layer = 9,
                    tagStringReference = records.Pooled("Spare"),
                },
            ];
            // With OwnKey, prefabGuid holds the pooled name of the object to change. The empty
            // second entry attaches nothing and must do no harm.
            records.Link.prefabGameObjectInfo = [new() { prefabLinkHash = OwnKey, prefabGuid = twin, gameObject = hat }, new()];
        });

        SceneObject second = link.PrefabInstance!.Transform.GetChild(1).SceneObject;
        Transform extra = second.Transform.Find("Hat")!;
        Assert.Equal((false, 9, "Spare"), (second.ActiveSelf, second.Layer, second.Tag));
        Assert.Equal(Vector3.Up, extra.LocalPosition);
        link.Destroy();
        Step();
        Assert.True(extra.IsDestroyed);
    }

    private static void Identify(SceneObject root, int guid, params (int FileID, Component Component)[] parts)
    {
        // fileIDs and fileComponents run in parallel: the ID at one index names the component at
        // the same index.
        PrefabRoot ids = root.AddComponent<PrefabRoot>();
        ids.prefabGuid = guid;
        ids.fileIDs = [.. parts.Select(part => part.FileID)];
        ids.fileComponents = [.. parts.Select(part => part.Component)];
    }

    private static PrefabLink Build(SceneObject template, Action<LinkRecorder> record, Transform? parent = null) =>
        new SceneObject("Link", parent).AddComponent<PrefabLink>(link =>
        {
            // Template and records must be set inside this callback, because the instance is
            // already built and changed when AddComponent returns.
            link.prefabLink = template;
            record(new LinkRecorder(link));
        });

    /// <summary>A template that holds one link to another.</summary>
    private static SceneObject Wrap(SceneObject inner, int guid, int linkID, Action<LinkRecorder> record) =>
        Template.Build("Wrapper", root => Identify(root, guid, (linkID, Build(inner, record, root.Transform))));

    private Subject Changed(Action<LinkRecorder> record) => Build(leaf, records =>
    {
        records.Target(SubjectClass, SubjectID);
        record(records);
    }).GetComponentInChildren<Subject>()!;

    private sealed class Item
    {
        public int weight;
    }

    private sealed class Subject : Component
    {
        public int number = 0;
        public short small = 0;
        public string text = "";
        public Mood mood = Mood.Calm;
        public Vector2 point = Vector2.Zero;
        public Mesh? asset = null;
        public SceneObject? place = null;
        public Item[] items = [new() { weight = 1 }];
        public List<int> list = [1, 2];

        public Subject? Other { get; set; }

        public Quaternion Turn { get; set; }

        public int[] Row { get; set; } = [];

        public int NumberAtCreation { get; private set; }

        protected override void OnCreate() => NumberAtCreation = number;
    }
}
