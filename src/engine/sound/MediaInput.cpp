#include "engine/sound/MediaInput.h"

#include <algorithm>
#include <cstring>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

namespace engine {

static std::string FfmpegErrorText(int code) {
    char text[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(code, text, sizeof text);
    return text;
}

void MediaDeleter::operator()(AVFrame* frame) const {
    av_frame_free(&frame);
}

void MediaDeleter::operator()(AVPacket* packet) const {
    av_packet_free(&packet);
}

FramePointer NewFrame() {
    return FramePointer(av_frame_alloc());
}

PacketPointer NewPacket() {
    return PacketPointer(av_packet_alloc());
}

/// Lets FFmpeg read a file from memory.
struct MediaInput::MemoryReader {
    std::shared_ptr<const std::string> bytes;
    int64_t position = 0;
    AVIOContext* io = nullptr;

    explicit MemoryReader(std::shared_ptr<const std::string> content) : bytes(std::move(content)) {
        constexpr int size = 32768;
        io = avio_alloc_context(static_cast<unsigned char*>(av_malloc(size)), size, 0, this, Read, nullptr, Seek);
    }
    ~MemoryReader() {
        av_freep(&io->buffer);
        avio_context_free(&io);
    }

    static int Read(void* self, uint8_t* to, int size) {
        auto& memory = *static_cast<MemoryReader*>(self);
        int count = int(std::min<int64_t>(size, int64_t(memory.bytes->size()) - memory.position));
        if (count <= 0)
            return AVERROR_EOF;
        std::memcpy(to, memory.bytes->data() + memory.position, size_t(count));
        memory.position += count;
        return count;
    }
    static int64_t Seek(void* self, int64_t offset, int whence) {
        auto& memory = *static_cast<MemoryReader*>(self);
        int64_t size = int64_t(memory.bytes->size());
        if (whence & AVSEEK_SIZE)
            return size;
        int64_t from = whence == SEEK_CUR ? memory.position : whence == SEEK_END ? size : 0;
        if (from + offset < 0 || from + offset > size)
            return AVERROR(EINVAL);
        return memory.position = from + offset;
    }
};

MediaInput::MediaInput(std::string mediaName, std::shared_ptr<const std::string> bytes)
    : name(std::move(mediaName)), memory(std::make_unique<MemoryReader>(std::move(bytes))) {
    Open("");
}

MediaInput::MediaInput(const std::filesystem::path& file) : name(file.string()) {
    Open("file:" + name);
}

MediaInput::MediaInput(const MediaInput& other) : name(other.name) {
    if (other.memory)
        memory = std::make_unique<MemoryReader>(other.memory->bytes);
    Open(memory ? "" : "file:" + name);
}

void MediaInput::Open(const std::string& url) {
    av_log_set_level(AV_LOG_QUIET);
    format = avformat_alloc_context();
    if (memory)
        format->pb = memory->io;
    // Excludes playlists, as they could refer to other files, even remote ones.
    AVDictionary* options = nullptr;
    av_dict_set(&options, "format_whitelist", "wav,ogg,mp3,flac,aac,mov,matroska,webm,avi,mpegts", 0);
    av_dict_set(&options, "protocol_whitelist", "file", 0);
    int result = avformat_open_input(&format, url.c_str(), nullptr, &options);
    av_dict_free(&options);
    if (result >= 0)
        result = avformat_find_stream_info(format, nullptr);
    if (result >= 0)
        return;
    avformat_close_input(&format);
    throw MediaError(name + ": " + FfmpegErrorText(result));
}

MediaInput::~MediaInput() {
    avformat_close_input(&format);
}

double MediaInput::Length() const {
    return format->duration > 0 ? double(format->duration) / AV_TIME_BASE : 0;
}

double MediaInput::TimeOf(const AVPacket& packet) const {
    return double(packet.dts) * av_q2d(format->streams[packet.stream_index]->time_base) - StartTime();
}

std::vector<AVStream*> MediaInput::Streams(int mediaType) const {
    std::vector<AVStream*> list;
    for (unsigned i = 0; i < format->nb_streams; ++i) {
        auto* stream = format->streams[i];
        if (stream->codecpar->codec_type == mediaType && !(stream->disposition & AV_DISPOSITION_ATTACHED_PIC))
            list.push_back(stream);
    }
    return list;
}

bool MediaInput::Read(AVPacket& packet) {
    av_packet_unref(&packet);
    return av_read_frame(format, &packet) >= 0;
}

double MediaInput::StartTime() const {
    return format->start_time == AV_NOPTS_VALUE ? 0 : double(format->start_time) / AV_TIME_BASE;
}

void MediaInput::Seek(double seconds) {
    int64_t time = int64_t((StartTime() + seconds) * AV_TIME_BASE);
    avformat_seek_file(format, -1, INT64_MIN, time, time, 0);
}

bool MediaInput::SeekToNextKeyFrame(double seconds) {
    int64_t time = int64_t((StartTime() + seconds) * AV_TIME_BASE);
    return avformat_seek_file(format, -1, time, time, INT64_MAX, 0) >= 0;
}

MediaDecoder::MediaDecoder(const std::string& name, AVStream& mediaStream) : stream(mediaStream) {
    auto* kind = avcodec_find_decoder(stream.codecpar->codec_id);
    if (!kind)
        throw MediaError(name + ": unsupported codec");
    codec = avcodec_alloc_context3(kind);
    avcodec_parameters_to_context(codec, stream.codecpar);
    codec->thread_count = 1;
    codec->pkt_timebase = stream.time_base;
    int result = avcodec_open2(codec, kind, nullptr);
    if (result >= 0)
        return;
    avcodec_free_context(&codec);
    throw MediaError(name + ": " + FfmpegErrorText(result));
}

MediaDecoder::~MediaDecoder() {
    avcodec_free_context(&codec);
}

void MediaDecoder::Send(const AVPacket* packet) {
    avcodec_send_packet(codec, packet);
}

bool MediaDecoder::Receive(AVFrame& frame) {
    return avcodec_receive_frame(codec, &frame) >= 0;
}

void MediaDecoder::Restart() {
    avcodec_flush_buffers(codec);
}

void MediaDecoder::SkipNonReferenceFrames(bool on) {
    codec->skip_frame = on ? AVDISCARD_NONREF : AVDISCARD_DEFAULT;
}

double MediaDecoder::TimeOf(const AVFrame& frame) const {
    int64_t time = frame.best_effort_timestamp;
    return time == AV_NOPTS_VALUE ? 0 : double(time) * av_q2d(stream.time_base);
}

SampleConverter::SampleConverter(const MediaDecoder& decoder) {
    auto& codec = decoder.Codec();
    channels = codec.ch_layout.nb_channels == 1 ? 1 : 2;
    rate = codec.sample_rate;
    AVChannelLayout to;
    av_channel_layout_default(&to, channels);
    if (swr_alloc_set_opts2(&converter, &to, AV_SAMPLE_FMT_S16, rate, &codec.ch_layout, codec.sample_fmt, rate, 0,
                            nullptr) < 0 ||
        swr_init(converter) < 0) {
        swr_free(&converter);
        throw MediaError("unsupported sound format");
    }
}

SampleConverter::~SampleConverter() {
    swr_free(&converter);
}

Samples SampleConverter::MakeEmptySamples() const {
    return {{}, channels, rate};
}

void SampleConverter::Append(const AVFrame& frame, Samples& to) {
    size_t before = to.data.size();
    to.data.resize(before + size_t(frame.nb_samples) * channels);
    auto* out = reinterpret_cast<uint8_t*>(to.data.data() + before);
    int count = swr_convert(converter, &out, frame.nb_samples, const_cast<const uint8_t**>(frame.extended_data),
                            frame.nb_samples);
    to.data.resize(before + size_t(std::max(count, 0)) * channels);
}

} // namespace engine
