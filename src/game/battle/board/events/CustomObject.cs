/// <summary>A value of several fields in a scripted event.</summary>
public abstract class CustomObject
{
    public virtual void WriteToFile(BinaryWriter writer) { }
}

/// <summary>How many units of a side a scripted event waits for.</summary>
public sealed class EventNumParam : CustomObject
{
    public byte paramCamp, numCondition;
    public int num;

    /// <summary>Its class, by which readers know it, then its fields.</summary>
    public override void WriteToFile(BinaryWriter writer)
    {
        writer.Write(nameof(EventNumParam));
        writer.Write(paramCamp);
        writer.Write(numCondition);
        writer.Write(num);
    }

    /// <summary>Reads the fields; the class was read before.</summary>
    public void readFromFile(BinaryReader reader) => (paramCamp, numCondition, num) = (reader.ReadByte(), reader.ReadByte(), reader.ReadInt32());
}
