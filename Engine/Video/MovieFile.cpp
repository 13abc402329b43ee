/*
 * Reads a movie through FFmpeg: pictures one at a time, sound all at once. The constructor opens
 * the file and its video decoder; NextFrame() then lets Read() feed packets to the decoder until a
 * frame comes out, and Draw() turns that into RGBA. ReadSound() opens a sound decoder of its own,
 * but shares the file position, the packet and the frame with the pictures. It reads on from where
 * the file stands and rewinds at the end, so calling it between pictures starts them over.
 */
#include "Engine/Video/MovieFile.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace Engine {

namespace {

template<auto Free>
struct Freer {
    template<class T>
    void operator()(T* inObject) const
    {
        // FFmpeg's free functions take the pointer's address so that they can null it; here that
        // is only the parameter.
        Free(&inObject);
    }
};
using Packet = std::unique_ptr<AVPacket, Freer<av_packet_free>>;
using Decoded = std::unique_ptr<AVFrame, Freer<av_frame_free>>;
using Codec = std::unique_ptr<AVCodecContext, Freer<avcodec_free_context>>;
using Resampler = std::unique_ptr<SwrContext, Freer<swr_free>>;

std::string describe(int inError)
{
    std::array<char, AV_ERROR_MAX_STRING_SIZE> text {};
    av_strerror(inError, text.data(), text.size());
    return text.data();
}

bool areOfOneKind(const AVFrame& inSound, const AVFrame& inOther)
{
    return inSound.format == inOther.format && inSound.sample_rate == inOther.sample_rate
        && av_channel_layout_compare(&inSound.ch_layout, &inOther.ch_layout) == 0;
}

// To 16 bits for the left and the right; none when this kind of sound can't become that.
Resampler resamplerFor(AVFrame& inSound, int inFramesPerSecond)
{
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    SwrContext* made = nullptr;
    swr_alloc_set_opts2(&made, &stereo, AV_SAMPLE_FMT_S16, inFramesPerSecond, &inSound.ch_layout,
                        AVSampleFormat(inSound.format), inSound.sample_rate, 0, nullptr);
    // Owned before it is initialised, so that a failure there frees it too.
    Resampler resampler(made);
    return made && swr_init(made) >= 0 ? std::move(resampler) : nullptr;
}

}

struct MovieFile::Decoder {
    ~Decoder()
    {
        // Both calls accept null, so this also works when the constructor throws before anything
        // was opened.
        sws_freeContext(scaler);
        avformat_close_input(&file);
    }

    // None when the movie has no such part.
    Codec Open(AVMediaType inKind, int& outStream) const
    {
        const AVCodec* codec = nullptr;
        outStream = av_find_best_stream(file, inKind, -1, -1, &codec, 0);
        if (outStream < 0 || !codec)
            return nullptr;
        Codec context(avcodec_alloc_context3(codec));
        avcodec_parameters_to_context(context.get(), file->streams[outStream]->codecpar);
        context->thread_count = 2;
        return avcodec_open2(context.get(), codec, nullptr) == 0 ? std::move(context) : nullptr;
    }

    // The next decoded piece of one part; false at the end. What is damaged is passed over.
    bool Read(AVCodecContext& inCodec, int inStream) const
    {
        while (true) {
            // Frames that the decoder still holds come first; one packet can yield several, or
            // none.
            const int result = avcodec_receive_frame(&inCodec, decoded.get());
            if (result == 0)
                return true;
            // EAGAIN means that the decoder wants more data. Once it is drained, it returns
            // AVERROR_EOF instead, and reading ends.
            if (result != AVERROR(EAGAIN))
                return false;
            av_packet_unref(packet.get());
            // When the file gives no more, a null packet makes the decoder hand out the frames it
            // held back. Packets of other streams are dropped, so reading one part skips the
            // others. The result of sending isn't checked, which is how a packet the decoder
            // refuses is passed over.
            if (av_read_frame(file, packet.get()) < 0)
                avcodec_send_packet(&inCodec, nullptr);
            else if (packet->stream_index == inStream)
                avcodec_send_packet(&inCodec, packet.get());
        }
    }

    // What was read last, in the size of all pictures; none when this kind can't be shown.
    std::optional<Picture> Draw()
    {
        // Keeps the scaler while the frame's size and format stay the same, and replaces it when
        // they change.
        scaler = sws_getCachedContext(scaler, decoded->width, decoded->height, AVPixelFormat(decoded->format), width,
                                      height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
        if (!scaler)
            return std::nullopt;
        Picture picture = Picture::Empty(width, height);
        picture.isMultiplied = true; // nothing in it is clear
        // The scaler writes many pixels at once, and may pass the end of a row.
        constexpr size_t ROOM = 64;
        // Rounds each row up to a multiple of 64 bytes: a width of 100 needs 400 and gets 448. The
        // extra 64 at the end give the last row room as well.
        const size_t rowSize = size_t(width) * 4, step = (rowSize + ROOM - 1) / ROOM * ROOM;
        scaled.resize(step * size_t(height) + ROOM);
        uint8_t* const rows[] {scaled.data()};
        const int steps[] {int(step)};
        sws_scale(scaler, decoded->data, decoded->linesize, 0, decoded->height, rows, steps);
        // Copies only the pixels, without the padding, and turns the rows upside down.
        for (size_t row = 0; row < size_t(height); ++row) // a picture begins with its last one
            std::copy_n(&scaled[row * step], rowSize, &picture.pixels[(size_t(height) - 1 - row) * rowSize]);
        return picture;
    }

    void Rewind(AVCodecContext* inCodec) const
    {
        // Stream -1 makes the time count in AV_TIME_BASE units, as the file's start_time does.
        av_seek_frame(file, -1, file->start_time == AV_NOPTS_VALUE ? 0 : file->start_time, AVSEEK_FLAG_BACKWARD);
        if (inCodec)
            avcodec_flush_buffers(inCodec);
    }

    AVFormatContext* file = nullptr;
    Codec video;
    int videoStream = -1;
    int width = 0, height = 0; // of all pictures, though the movie's own may change their size
    SwsContext* scaler = nullptr;
    std::vector<uint8_t> scaled; // rows from the top
    Packet packet {av_packet_alloc()};
    Decoded decoded {av_frame_alloc()};
};

MovieFile::MovieFile(const std::string& inAddress) : m_decoder(std::make_unique<Decoder>())
{
    Decoder& decoder = *m_decoder;
    int result = avformat_open_input(&decoder.file, inAddress.c_str(), nullptr, nullptr);
    if (result == 0)
        result = avformat_find_stream_info(decoder.file, nullptr);
    if (result < 0)
        throw std::runtime_error(Format("The movie {} can't be read: {}", inAddress, describe(result)));
    decoder.video = decoder.Open(AVMEDIA_TYPE_VIDEO, decoder.videoStream);
    if (decoder.video) {
        // The size is fixed here; Draw() scales later frames of another size to it.
        decoder.width = decoder.video->width;
        decoder.height = decoder.video->height;
    }
    // A file with sound alone is accepted: its size stays 0 by 0, and NextFrame() gives nothing.
    if (!decoder.video && av_find_best_stream(decoder.file, AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0) < 0)
        throw std::runtime_error(Format("{} holds no movie that can be played", inAddress));
}

MovieFile::~MovieFile() = default;

int MovieFile::Width() const { return m_decoder->width; }
int MovieFile::Height() const { return m_decoder->height; }

double MovieFile::Seconds() const
{
    // AV_TIME_BASE is a million, so a duration of 90500000 is 90.5 seconds. An unknown one gives
    // 0.
    return m_decoder->file->duration == AV_NOPTS_VALUE ? 0 : double(m_decoder->file->duration) / AV_TIME_BASE;
}

std::optional<MovieFile::Frame> MovieFile::NextFrame()
{
    Decoder& decoder = *m_decoder;
    if (!decoder.video || !decoder.Read(*decoder.video, decoder.videoStream))
        return std::nullopt;
    std::optional<Picture> picture = decoder.Draw();
    if (!picture)
        return std::nullopt;
    Frame frame {.picture = std::move(*picture)};
    const AVStream& stream = *decoder.file->streams[decoder.videoStream];
    const double unit = av_q2d(stream.time_base);
    const int64_t start = stream.start_time == AV_NOPTS_VALUE ? 0 : stream.start_time;
    // Counts from the stream's own start: with a unit of 1/90000, a start of 9000 and a timestamp
    // of 99000 give 1 second.
    frame.seconds = double(decoder.decoded->best_effort_timestamp - start) * unit;
    // The average rate gives the length, so 25 frames a second make 0.04; without a rate, 30 a
    // second are assumed.
    frame.length = stream.avg_frame_rate.num > 0 ? 1 / av_q2d(stream.avg_frame_rate) : 1.0 / 30;
    return frame;
}

void MovieFile::Rewind() { m_decoder->Rewind(m_decoder->video.get()); }

std::vector<int16_t> MovieFile::ReadSound(int inFramesPerSecond)
{
    Decoder& decoder = *m_decoder;
    int stream = -1;
    const Codec codec = decoder.Open(AVMEDIA_TYPE_AUDIO, stream);
    std::vector<int16_t> sound;
    if (!codec)
        return sound;
    Resampler resampler;
    // Appends converted sound to the end. Counts are per channel, hence the 2 for left and right.
    const auto take = [&](const uint8_t** inData, int inCount) {
        if (!resampler)
            return;
        const size_t before = sound.size();
        // This is an upper bound, so the vector grows by it first and is cut back to what was
        // really written. A failed conversion counts as nothing and leaves the earlier sound as it
        // was.
        const int room = swr_get_out_samples(resampler.get(), inCount);
        sound.resize(before + size_t(room) * 2);
        auto* out = reinterpret_cast<uint8_t*>(sound.data() + before);
        const int count = swr_convert(resampler.get(), &out, room, inData, inCount);
        sound.resize(before + size_t(std::max(count, 0)) * 2);
    };
    // With no input, the resampler gives out the samples it was still holding.
    const auto takeRest = [&] { take(nullptr, 0); };

    // An empty frame has no valid format, so the first decoded one always differs and gets a
    // resampler made.
    Decoded last(av_frame_alloc());
    while (decoder.Read(*codec, stream)) {
        // A movie's parts can differ.
        if (!areOfOneKind(*last, *decoder.decoded)) {
            // Must come before the resampler is replaced, or its last samples would be lost.
            takeRest();
            // This may be none; take() then skips the sound until its kind changes again.
            resampler = resamplerFor(*decoder.decoded, inFramesPerSecond);
        }
        take(const_cast<const uint8_t**>(decoder.decoded->extended_data), decoder.decoded->nb_samples);
        // Keeps this frame for the next comparison and gives the older one to Read() to fill.
        std::swap(last, decoder.decoded);
    }
    takeRest();
    // Reading the sound has passed over the video packets, so the pictures have to start again.
    decoder.Rewind(decoder.video.get());
    return sound;
}

}
