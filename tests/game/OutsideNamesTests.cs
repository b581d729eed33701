using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>
/// Members that only callers outside this game use must be marked, so that a reader of a class can tell them from the working parts.
/// </summary>
public sealed partial class OutsideNamesTests
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>
    /// A member that tests only read needs no mark. A member that tests call in place of an outside caller has one,
    /// and so has a member that only marked ones use, because it is there for the same callers.
    /// </summary>
    [Fact]
    public void What_nobody_in_the_house_uses_is_marked_for_callers_outside_or_goes()
    {
        var (use, tests) = (new MemberUse(), new MemberUse());
        var (game, built) = (typeof(Battles).Assembly, new DirectoryInfo(AppContext.BaseDirectory));
        foreach (var path in (string[])["Game/*/Vorn.Game.dll", "App/*/vorn.dll", "Server/*/vorn-server.dll", "Lab/*/lab.dll", "Sheets/*/sheets.dll", "Bake/*/bake.dll"])
            use.Read(Path.Combine(built.Parent!.Parent!.FullName, path.Replace("*", built.Name, StringComparison.Ordinal)));
        tests.Read(typeof(OutsideNamesTests).Assembly.Location);
        var templates = Directory.GetFiles(Path.Combine(built.FullName, "../../../../content/templates"), "*.xml", SearchOption.AllDirectories);
        var inTemplates = templates.SelectMany(static file => Names().Matches(File.ReadAllText(file))).Select(static name => name.Value).ToHashSet();
        var outside = MarkedMembers(game);
        string[] wrong =
        [
            .. from type in game.GetTypes()
               where !type.IsEnum && !IsMade(type) && !typeof(Delegate).IsAssignableFrom(type)
               from member in type.GetMembers(Declared)
               where IsWritten(type, member) && !IsFoundByName(member, inTemplates)
               let isOutside = IsMarked(member)
               let name = MemberUse.NameOf(ReadOf(member))
               let user = use.UsersOf(name, user => !IsItself(member, user) && !outside.Contains(WriterOf(user)) && !(isOutside && IsSample(user))).FirstOrDefault()
               where isOutside ? user != null : user == null && !tests.UsersOf(name, static _ => true).Any()
               select isOutside ? $"{name} is used by {user}: take its mark [Outside] away."
                   : use.UsersOf(name, user => !IsItself(member, user)).FirstOrDefault() is { } marked ? $"{name} is used only by {marked}, which is marked [Outside]: mark it, too."
                   : $"{name} is used by nobody: delete it, or mark it [Outside] if callers outside need it.",
        ];
        Assert.True(wrong.Length == 0, string.Join("\n", wrong));
    }

    /// <summary>True for a member with the mark, and for all members of a class with the mark.</summary>
    static bool IsMarked(MemberInfo member) => member.IsDefined(typeof(OutsideAttribute)) || member.DeclaringType is { } type && IsMarked(type);

    /// <summary>The marked members, as <see cref="WriterOf"/> names them. Of several methods with one name all must be marked. A marked property may still be filled by the house.</summary>
    static HashSet<string> MarkedMembers(Assembly game) =>
    [
        .. from type in game.GetTypes()
           from member in type.GetMembers(Declared)
           group IsMarked(member is MethodInfo method ? ReadBy(method) ?? member : member) by $"{type.FullName}.{member.Name}" into sameName
           where sameName.All(static isMarked => isMarked)
           select sameName.Key,
    ];

    /// <summary>The property that a method reads; null for all other methods.</summary>
    static PropertyInfo? ReadBy(MethodInfo method) => method.IsSpecialName ? Array.Find(method.DeclaringType!.GetProperties(Declared), property => property.GetMethod == method) : null;

    /// <summary>
    /// The member in whose source the use stands, without its parameters. The compiler puts lambdas and iterators into members and classes of their own,
    /// such as "Game+&lt;Play&gt;d__5".
    /// </summary>
    static string WriterOf(string user)
    {
        var name = user.Split('(')[0];
        return Made().Match(name) is { Success: true } made ? $"{made.Groups["type"].Value}.{made.Groups["member"].Value}" : name;
    }

    /// <summary>
    /// True when a member that uses this one is no user of its own: a lambda of the same method, or the text that the compiler makes of all fields of a record.
    /// Of several methods with one name, a lambda does not tell which of them it belongs to, so it counts.
    /// </summary>
    static bool IsItself(MemberInfo member, string user) => WriterOf(user) is var writer && (writer.EndsWith(".PrintMembers", StringComparison.Ordinal)
        || writer == $"{member.DeclaringType!.FullName}.{member.Name}" && member.DeclaringType.GetMember(member.Name, Declared).Length == 1);

    /// <summary>Samples show each screen, also those that only callers outside open.</summary>
    static bool IsSample(string user) => WriterOf(user).StartsWith(nameof(ScreenSamples) + ".", StringComparison.Ordinal);

    /// <summary>The member whose uses count. A property that can be read counts as used only when it is read.</summary>
    static MemberInfo ReadOf(MemberInfo member) => member is PropertyInfo property ? property.GetMethod ?? property.SetMethod! : member;

    /// <summary>
    /// True when a person has written this member for users of its type, and not only to fill in what a base class or interface asks for.
    /// </summary>
    static bool IsWritten(Type type, MemberInfo member) => !IsMade(member) && member switch
    {
        FieldInfo field => !field.IsLiteral,
        PropertyInfo property => property.GetAccessors(nonPublic: true).All(accessor => IsNew(type, accessor)),
        MethodInfo method => !method.IsSpecialName && IsNew(type, method),
        _ => false,
    };

    /// <summary>True when neither a base class nor an interface asks for this method.</summary>
    static bool IsNew(Type type, MethodInfo method) => method.GetBaseDefinition() == method && !method.Name.Contains('.', StringComparison.Ordinal)
        && (type.IsInterface || type.IsGenericTypeDefinition || !type.GetInterfaces().Any(wanted => type.GetInterfaceMap(wanted).TargetMethods.Contains(method)));

    /// <summary>
    /// True for members that are found by name and not by code. Templates name controls and what a click does; static state is reset before
    /// each test, and lessons ask for exposed members.
    /// </summary>
    static bool IsFoundByName(MemberInfo member, HashSet<string> inTemplates) =>
        inTemplates.Contains(member.Name) || member.Name == "Reset" || member.IsDefined(typeof(ExposedAttribute)) || member.IsDefined(typeof(ControlAttribute));

    static bool IsMade(MemberInfo member) => member.Name.Contains('<', StringComparison.Ordinal)
        || member.IsDefined(typeof(CompilerGeneratedAttribute)) || member.DeclaringType is { } outer && IsMade(outer);

    [GeneratedRegex(@"\b[A-Za-z_]\w*\b")]
    private static partial Regex Names();

    [GeneratedRegex(@"^(?<type>[^<]+)[+.].*?<(?<member>\w+)>")]
    private static partial Regex Made();
}
