/// <summary>A value in a scripted event that has several fields.</summary>
public abstract class CustomObject
{
    public virtual void WriteToFile(BinaryWriter writer) { }
}

/// <summary>A condition of a scripted event: how many units a side must have.</summary>
public sealed class EventNumParam : CustomObject
{
    public byte paramCamp, numCondition;
    public int num;

    /// <summary>Writes the name of the class, by which it is recognised when read, and then the fields.</summary>
    public override void WriteToFile(BinaryWriter writer)
    {
        writer.Write(nameof(EventNumParam));
        writer.Write(paramCamp);
        writer.Write(numCondition);
        writer.Write(num);
    }

    /// <summary>Reads the fields. The name of the class must have been read already.</summary>
    public void readFromFile(BinaryReader reader) => (paramCamp, numCondition, num) = (reader.ReadByte(), reader.ReadByte(), reader.ReadInt32());
}
