/*
 * Reads the instructions of compiled methods and records, for each member they mention, which
 * methods mention it. Read must run first, once for each assembly, and its results add up; UsersOf
 * then answers from them. Members are matched by name as text, because a token is valid only in
 * its own file. Names made from reflection and names made from metadata therefore go through the
 * same NameOf, and any change to the format must hold for both.
 */
using System.Collections.Immutable;
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Game.Tests;

/// <summary>Finds out from the compiled code which members call or read which others. Writing a field does not count as use.</summary>
sealed class MemberUse
{
    /// <summary>
    /// All instructions by their numeric value. Those of two bytes have negative keys, since the
    /// value is a short: 0xFE01 is -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Where(static field => field.FieldType == typeof(OpCode))
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>The compiled files from which <see cref="NameOf(MemberInfo)"/> has read names. They stay open until the tests end.</summary>
    static readonly Dictionary<string, MetadataReader> readers = [];

    /// <summary>
    /// The key is the member that is used, the value the methods that use it. A set keeps a method
    /// that calls it twice from counting twice.
    /// </summary>
    readonly Dictionary<string, HashSet<string>> users = [];

    /// <summary>The name of a member as <see cref="UsersOf"/> takes it. It includes the types of its parameters, because several methods may have the same name.</summary>
    public static string NameOf(MemberInfo member)
    {
        if (!readers.TryGetValue(member.Module.FullyQualifiedName, out var data))
            readers[member.Module.FullyQualifiedName] = data = new PEReader(File.OpenRead(member.Module.FullyQualifiedName)).GetMetadataReader();
        // The member must be a method, a constructor or a field. The token of a property or a type
        // would give null here, so callers pass the getter or setter of a property.
        return NameOf(data, MetadataTokens.EntityHandle(member.MetadataToken))!;
    }

    /// <summary>The members that use this one, without those that <paramref name="counts"/> leaves out.</summary>
    public IEnumerable<string> UsersOf(string member, Func<string, bool> counts) => users.GetValueOrDefault(member)?.Where(user => user != member && counts(user)) ?? [];

    public void Read(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var data = file.GetMetadataReader();
        foreach (var handle in data.MethodDefinitions)
        {
            var method = data.GetMethodDefinition(handle);
            // Abstract methods, and others without a body in this file, have address 0 and no
            // instructions to read.
            if (method.RelativeVirtualAddress == 0) continue;
            var user = NameOf(data, handle)!;
            foreach (var token in Tokens(file.GetMethodBody(method.RelativeVirtualAddress).GetILReader()))
                if (NameOf(data, token) is { } used)
                {
                    if (!users.TryGetValue(used, out var all)) users[used] = all = [];
                    all.Add(user);
                }
        }
    }

    /// <summary>
    /// Collects the tokens of methods and fields from one body. Instructions have no separators, so
    /// each operand must be skipped by its exact size; one byte too few or too many and the rest
    /// would be misread.
    /// </summary>
    static List<EntityHandle> Tokens(BlobReader code)
    {
        const byte longCode = 0xFE;
        var found = new List<EntityHandle>();
        while (code.RemainingBytes > 0)
        {
            short value = code.ReadByte();
            // A first byte of 0xFE announces a second one. Both are joined, and the cast gives the
            // same negative number as the key in codes.
            if (value == longCode) value = (short)(longCode << 8 | code.ReadByte());
            var step = codes[value];
            switch (step.OperandType)
            {
                case OperandType.InlineNone: break;
                case OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineTok:
                    var token = MetadataTokens.EntityHandle(code.ReadInt32());
                    // Setting a field to 1 is only a store and is left out; adding 1 to it also
                    // loads it and so counts. Taking its address counts as well.
                    if (step != OpCodes.Stfld && step != OpCodes.Stsfld) found.Add(token);
                    break;
                case OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar: code.ReadByte(); break;
                case OperandType.InlineVar: code.ReadInt16(); break;
                case OperandType.InlineI8 or OperandType.InlineR: code.ReadInt64(); break;
                case OperandType.InlineSwitch:
                    var ways = code.ReadInt32();
                    // A switch holds the number of its targets and then four bytes for each: with
                    // 3 targets, 12 more bytes are skipped.
                    code.Offset += sizeof(int) * ways;
                    break;
                // The remaining kinds take four bytes: long branches, whole numbers, short floats,
                // and tokens of strings, types and signatures.
                default: code.ReadInt32(); break;
            }
        }
        return found;
    }

    static string? NameOf(MetadataReader data, EntityHandle member)
    {
        switch (member.Kind)
        {
            // A call of a generic method with given type arguments counts as a use of the method
            // itself, whatever the arguments are.
            case HandleKind.MethodSpecification: return NameOf(data, data.GetMethodSpecification((MethodSpecificationHandle)member).Method);
            case HandleKind.MethodDefinition:
                var method = data.GetMethodDefinition((MethodDefinitionHandle)member);
                return $"{TypeName(data, method.GetDeclaringType())}.{data.GetString(method.Name)}{Parameters(method.DecodeSignature(new TypeNames(), null))}";
            case HandleKind.FieldDefinition:
                var field = data.GetFieldDefinition((FieldDefinitionHandle)member);
                return $"{TypeName(data, field.GetDeclaringType())}.{data.GetString(field.Name)}";
            // This is how code names a member of another assembly, or of a generic type with its
            // arguments filled in. It must come out exactly as the definition does, or the use
            // would be lost.
            case HandleKind.MemberReference:
                var other = data.GetMemberReference((MemberReferenceHandle)member);
                return TypeName(data, other.Parent) is { } type
                    ? $"{type}.{data.GetString(other.Name)}{(other.GetKind() == MemberReferenceKind.Field ? "" : Parameters(other.DecodeMethodSignature(new TypeNames(), null)))}" : null;
            default: return null;
        }
    }

    /// <summary>
    /// The return type is left out. A method without parameters gets "()", which also tells it from
    /// a field.
    /// </summary>
    static string Parameters(MethodSignature<string> signature) => $"({string.Join(", ", signature.ParameterTypes)})";

    /// <summary>The name of a type as reflection writes it; <c>null</c> for arrays and the like.</summary>
    static string? TypeName(MetadataReader data, EntityHandle handle)
    {
        switch (handle.Kind)
        {
            case HandleKind.TypeDefinition:
                var type = data.GetTypeDefinition((TypeDefinitionHandle)handle);
                return Full(type.IsNested ? type.GetDeclaringType() : default(EntityHandle), type.Namespace, type.Name);
            case HandleKind.TypeReference:
                var other = data.GetTypeReference((TypeReferenceHandle)handle);
                // A reference to a nested type has the outer type as its scope; otherwise the
                // scope is no type, and the name starts with the namespace.
                return Full(other.ResolutionScope.Kind == HandleKind.TypeReference ? other.ResolutionScope : default, other.Namespace, other.Name);
            case HandleKind.TypeSpecification:
                var signature = data.GetBlobReader(data.GetTypeSpecification((TypeSpecificationHandle)handle).Signature);
                if (signature.ReadSignatureTypeCode() != SignatureTypeCode.GenericTypeInstance) return null;
                // Skips the mark that says whether a class or a value type follows. The type
                // arguments after the handle are not read, so all fillings of a generic type share
                // one name.
                signature.ReadCompressedInteger();
                return TypeName(data, signature.ReadTypeHandle());
            default: return null;
        }

        // A nested type takes its namespace from the outermost one: the class below becomes
        // Game.Tests.MemberUse+TypeNames.
        string Full(EntityHandle outer, StringHandle room, StringHandle name) =>
            (!outer.IsNil ? TypeName(data, outer) + "+" : room.IsNil ? "" : data.GetString(room) + ".") + data.GetString(name);
    }

    /// <summary>Writes the types of parameters in one way, whichever assembly names them.</summary>
    sealed class TypeNames : ISignatureTypeProvider<string, object?>
    {
        public string GetArrayType(string elementType, ArrayShape shape) => $"{elementType}[{shape.Rank}]";
        public string GetByReferenceType(string elementType) => elementType + "&";
        public string GetFunctionPointerType(MethodSignature<string> signature) => "*" + Parameters(signature);
        /// <summary>
        /// Here the arguments stay in the name, so that overloads for a list of numbers and a list
        /// of strings remain apart.
        /// </summary>
        public string GetGenericInstantiation(string genericType, ImmutableArray<string> typeArguments) => $"{genericType}<{string.Join(", ", typeArguments)}>";
        /// <summary>
        /// Type parameters are written by position, !!0 for the first of a method and !0 for the
        /// first of a type, so a definition and its uses agree without any context.
        /// </summary>
        public string GetGenericMethodParameter(object? genericContext, int index) => $"!!{index}";
        public string GetGenericTypeParameter(object? genericContext, int index) => $"!{index}";
        public string GetModifiedType(string modifier, string unmodifiedType, bool isRequired) => unmodifiedType;
        public string GetPinnedType(string elementType) => elementType;
        public string GetPointerType(string elementType) => elementType + "*";
        public string GetPrimitiveType(PrimitiveTypeCode typeCode) => typeCode.ToString();
        public string GetSZArrayType(string elementType) => elementType + "[]";
        public string GetTypeFromDefinition(MetadataReader reader, TypeDefinitionHandle handle, byte rawTypeKind) => TypeName(reader, handle)!;
        public string GetTypeFromReference(MetadataReader reader, TypeReferenceHandle handle, byte rawTypeKind) => TypeName(reader, handle)!;
        public string GetTypeFromSpecification(MetadataReader reader, object? genericContext, TypeSpecificationHandle handle, byte rawTypeKind) => TypeName(reader, handle)!;
    }
}
