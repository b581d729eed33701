/// <summary>The kinds of values that scripted events carry.</summary>
public enum paramType
{
    paramType_none = 0,
    paramType_int = 1,
    paramType_float = 2,
    paramType_long = 3,
    paramType_double = 4,
    paramType_bool = 5,
    paramType_byte = 6,
    paramType_string = 7,
    paramType_obj = 8, // a unit or a tile
    paramType_intArray = 9,
    paramType_floatArray = 10,
    paramType_objArray = 11,
    paramType_customobj = 12,
    paramType_customobjArray = 13,
}
