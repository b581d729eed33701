using NVorbis;
using OggVorbisEncoder;

namespace Bake.Sound;

/// <summary>
/// Reads and writes sounds as OGG Vorbis. That takes a tenth of the size of plain samples, and the length stays exact, so that repeated
/// music has no gap.
/// </summary>
static class OggFile
{
    const int Portion = 1 << 14;

    /// <summary>The encoder loses this many samples at the beginning, half of its longer block. So it gets as many before the sound itself.</summary>
    const int Swallowed = 1024;

    /// <param name="quality">The quality of the encoding, from 0 to 1.</param>
    public static byte[] Write(Clip clip, float quality)
    {
        var info = VorbisInfo.InitVariableBitRate(clip.Channels.Length, Clip.Rate, quality);
        var file = new MemoryStream();
        var pages = new OggStream(1); // programs tell the streams of one file apart by this number; our files have one stream each
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(force: true);

        var encoder = ProcessingState.Create(info);
        // The encoder hears the end of repeated music before its beginning, so that both sides of the seam are encoded alike.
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

    /// <summary>Reads the samples of each channel from a file.</summary>
    public static double[][] Read(Stream file)
    {
        using var reader = new VorbisReader(file, closeOnDispose: false);
        var channels = new double[reader.Channels][];
        var length = reader.TotalSamples; // read only once, because the file is searched for it each time
        for (var c = 0; c < channels.Length; c++) channels[c] = new double[length];
        var samples = new float[Portion * channels.Length];
        // After some endings the decoder hands over a few samples more than the file has. Other programs leave them out as well.
        for (int at = 0, count; at < length && (count = reader.ReadSamples(samples, 0, samples.Length)) > 0; at += count / channels.Length)
            for (var i = 0; i < count && at + i / channels.Length < length; i++)
                channels[i % channels.Length][at + i / channels.Length] = samples[i];
        return channels;
    }
}
