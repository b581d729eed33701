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

    /// <summary>A member that tests only read needs no mark. A member that tests call in place of an outside caller has one.</summary>
    [Fact]
    public void What_nobody_in_the_house_uses_is_marked_for_callers_outside_or_goes()
    {
        var (use, tests) = (new MemberUse(), new MemberUse());
        var (game, built) = (typeof(Battles).Assembly, new DirectoryInfo(AppContext.BaseDirectory));
        foreach (var path in (string[])["Game/*/Vorn.Game.dll", "App/*/vorn.dll", "Server/*/vorn-server.dll", "Lab/*/lab.dll", "Sheets/*/sheets.dll", "Bake/*/bake.dll"])
            use.Read(Path.Combine(built.Parent!.Parent!.FullName, path.Replace("*", built.Name, StringComparison.Ordinal)));
        tests.Read(typeof(OutsideNamesTests).Assembly.Location);
        var inTemplates = Directory.GetFiles(Path.Combine(built.FullName, "../../../../content/templates"), "*.xml", SearchOption.AllDirectories).SelectMany(static file => Names().Matches(File.ReadAllText(file))).Select(static name => name.Value).ToHashSet();
        string[] wrong =
        [
            .. from type in game.GetTypes()
               where !type.IsEnum && !IsMade(type) && !typeof(Delegate).IsAssignableFrom(type)
               from member in type.GetMembers(Declared)
               where IsWritten(type, member) && !IsFoundByName(member, inTemplates)
               let isOutside = member.IsDefined(typeof(OutsideAttribute))
               let isUsed = NamesOf(member).Any(use.IsUsed)
               where isOutside ? isUsed : !isUsed && !NamesOf(member).Any(tests.IsUsed)
               select $"{type.FullName}.{member.Name}/{(member as MethodInfo)?.GetParameters().Length ?? 0} {(isOutside ? "is used" : "is used by nobody")}",
        ];
        Assert.True(wrong.Length == 0, string.Join("\n", wrong));
    }

    /// <summary>The names under which the use of a member is found. A property that can be read counts as used only when it is read.</summary>
    static IEnumerable<string> NamesOf(MemberInfo member) => member switch
    {
        PropertyInfo property => property.GetMethod is { } read ? NamesOf(read) : NamesOf(property.SetMethod!),
        MethodInfo method => [MemberUse.Name(method.DeclaringType!.FullName!, method.Name, method.GetParameters().Length)],
        _ => [MemberUse.Name(member.DeclaringType!.FullName!, member.Name, 0)],
    };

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

    static bool IsMade(MemberInfo member) => member.Name.Contains('<', StringComparison.Ordinal) || member.IsDefined(typeof(CompilerGeneratedAttribute)) || member.DeclaringType is { } outer && IsMade(outer);

    [GeneratedRegex(@"\b[A-Za-z_]\w*\b")]
    private static partial Regex Names();
}
