using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>Whoever reads a class can tell what works from what is there for others.</summary>
public sealed partial class OutsideNamesTests
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>What a test looks at may stay without a mark. What it calls in the place of somebody outside wears one.</summary>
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

    /// <summary>Reading counts where it can be read.</summary>
    static IEnumerable<string> NamesOf(MemberInfo member) => member switch
    {
        PropertyInfo property => property.GetMethod is { } read ? NamesOf(read) : NamesOf(property.SetMethod!),
        MethodInfo method => [MemberUse.Name(method.DeclaringType!.FullName!, method.Name, method.GetParameters().Length)],
        _ => [MemberUse.Name(member.DeclaringType!.FullName!, member.Name, 0)],
    };

    /// <summary>By somebody, for whoever holds an object of this type.</summary>
    static bool IsWritten(Type type, MemberInfo member) => !IsMade(member) && member switch
    {
        FieldInfo field => !field.IsLiteral,
        PropertyInfo property => property.GetAccessors(nonPublic: true).All(accessor => IsNew(type, accessor)),
        MethodInfo method => !method.IsSpecialName && IsNew(type, method),
        _ => false,
    };

    /// <summary>Neither a base class nor an interface asks for it.</summary>
    static bool IsNew(Type type, MethodInfo method) => method.GetBaseDefinition() == method && !method.Name.Contains('.', StringComparison.Ordinal)
        && (type.IsInterface || type.IsGenericTypeDefinition || !type.GetInterfaces().Any(wanted => type.GetInterfaceMap(wanted).TargetMethods.Contains(method)));

    /// <summary>Templates name controls and what a click does; static state is reset before each test, and lessons ask for what is exposed.</summary>
    static bool IsFoundByName(MemberInfo member, HashSet<string> inTemplates) =>
        inTemplates.Contains(member.Name) || member.Name == "Reset" || member.IsDefined(typeof(ExposedAttribute)) || member.IsDefined(typeof(ControlAttribute));

    static bool IsMade(MemberInfo member) => member.Name.Contains('<', StringComparison.Ordinal) || member.IsDefined(typeof(CompilerGeneratedAttribute)) || member.DeclaringType is { } outer && IsMade(outer);

    [GeneratedRegex(@"\b[A-Za-z_]\w*\b")]
    private static partial Regex Names();
}
