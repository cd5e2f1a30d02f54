#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct AVStream;
struct SwrContext;

namespace engine {

/// Thrown if a sound or video file can't be read. The text contains the file and the reason.
class MediaError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

struct MediaDeleter {
    void operator()(AVFrame* frame) const;
    void operator()(AVPacket* packet) const;
};
using FramePointer = std::unique_ptr<AVFrame, MediaDeleter>;
using PacketPointer = std::unique_ptr<AVPacket, MediaDeleter>;
FramePointer NewFrame();
PacketPointer NewPacket();

/// An open sound or video file, with a read position of its own. Not thread-safe.
class MediaInput {
public:
    /// Reads from memory; `name` is for messages.
    MediaInput(std::string name, std::shared_ptr<const std::string> bytes);
    explicit MediaInput(const std::filesystem::path& file);
    ~MediaInput();
    MediaInput(const MediaInput&) = delete;

    const std::string& Name() const { return name; }
    double Length() const; ///< seconds
    double TimeOf(const AVPacket& packet) const; ///< seconds since the start
    double StartTime() const; ///< seconds; the timestamp at which the file begins
    std::vector<AVStream*> Streams(int mediaType) const; ///< AVMEDIA_TYPE_…
    bool Read(AVPacket& packet); ///< false at the end
    void Seek(double seconds); ///< to the nearest key frame at or before this time
    bool SeekOnward(double seconds); ///< to the nearest key frame at or after this time; false if there is none

private:
    struct Memory;
    void Open(const std::string& address);

    std::string name;
    std::unique_ptr<Memory> memory;
    AVFormatContext* format = nullptr;
};

/// Turns one stream's packets into frames.
class MediaDecoder {
public:
    MediaDecoder(const std::string& name, AVStream& stream);
    ~MediaDecoder();
    MediaDecoder(const MediaDecoder&) = delete;

    void Send(const AVPacket* packet); ///< null at the end; damaged packets are skipped
    bool Receive(AVFrame& frame); ///< false when it needs the next packet
    void Restart(); ///< call after a seek
    void SkipUnneeded(bool on); ///< skips frames that no other frame depends on
    double TimeOf(const AVFrame& frame) const; ///< seconds, by the file's own timestamps
    AVCodecContext& Codec() const { return *codec; }

private:
    AVCodecContext* codec = nullptr;
    AVStream& stream;
};

/// Sound for playback: 16-bit samples with one channel, or two interleaved ones.
struct Samples {
    std::vector<int16_t> data;
    int channels = 1;
    int rate = 44100;

    double Seconds() const { return double(data.size()) / channels / rate; }
};

/// Converts decoded sound to Samples.
class SampleReader {
public:
    explicit SampleReader(const MediaDecoder& decoder);
    ~SampleReader();
    SampleReader(const SampleReader&) = delete;

    Samples Empty() const;
    void Append(const AVFrame& frame, Samples& to);

private:
    SwrContext* converter = nullptr;
    int channels;
    int rate;
};

} // namespace engine
