using NVorbis;
using OggVorbisEncoder;

namespace Bake.Sound;

/// <summary>Clips as OGG Vorbis: a tenth of the size of plain samples, and the length stays exact, so that loops close.</summary>
static class OggFile
{
    const int Portion = 1 << 14;

    /// <summary>The encoder swallows this much of the beginning, half of its longer block. So it gets that much ahead.</summary>
    const int Swallowed = 1024;

    /// <param name="quality">0 to 1.</param>
    public static byte[] Write(Clip clip, float quality)
    {
        var info = VorbisInfo.InitVariableBitRate(clip.Channels.Length, Clip.Rate, quality);
        var file = new MemoryStream();
        var pages = new OggStream(1); // players tell streams of one file apart by this number; each of ours has one
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(force: true);

        var encoder = ProcessingState.Create(info);
        // What sounds before a loop's beginning is its end: both sides of the seam are then coded alike.
        encoder.WriteData([.. clip.Channels.Select(channel => clip.Kind == ClipKind.Loop ? Samples(channel[^Swallowed..]) : new float[Swallowed])], Swallowed);
        for (var at = 0; at < clip.Length; at += Portion)
        {
            var length = Math.Min(Portion, clip.Length - at);
            encoder.WriteData([.. clip.Channels.Select(channel => Samples(channel[at..(at + length)]))], length);
            TakePackets();
        }
        encoder.WriteEndOfStream();
        TakePackets();
        Flush(force: true);
        return file.ToArray();

        static float[] Samples(double[] channel) => Array.ConvertAll(channel, x => (float)x);

        void TakePackets()
        {
            while (encoder.PacketOut(out var packet))
            {
                pages.PacketIn(packet);
                Flush(force: false);
            }
        }

        void Flush(bool force)
        {
            while (pages.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }

    /// <summary>The samples of each channel.</summary>
    public static double[][] Read(Stream file)
    {
        using var reader = new VorbisReader(file, closeOnDispose: false);
        var channels = new double[reader.Channels][];
        var length = reader.TotalSamples; // asked once: it is looked up each time
        for (var c = 0; c < channels.Length; c++) channels[c] = new double[length];
        var samples = new float[Portion * channels.Length];
        // After some endings the decoder hands over a few samples more than the file has. Players leave them out as well.
        for (int at = 0, count; at < length && (count = reader.ReadSamples(samples, 0, samples.Length)) > 0; at += count / channels.Length)
            for (var i = 0; i < count && at + i / channels.Length < length; i++)
                channels[i % channels.Length][at + i / channels.Length] = samples[i];
        return channels;
    }
}
