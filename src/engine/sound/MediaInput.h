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

/// Thrown if a sound or video file can't be read. The message contains the reason.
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

/// An open sound or video file with its own read position. Not thread-safe.
class MediaInput {
public:
    /// Reads the file from memory. `name` is only used in error messages.
    MediaInput(std::string name, std::shared_ptr<const std::string> bytes);
    explicit MediaInput(const std::filesystem::path& file);
    explicit MediaInput(const MediaInput& other); ///< opens the same file again, at its start
    ~MediaInput();

    double Length() const; ///< seconds; 0 if unknown
    double TimeOf(const AVPacket& packet) const; ///< timestamp of the packet, in seconds since the start
    double StartTime() const; ///< first timestamp of the file, in seconds
    std::vector<AVStream*> Streams(int mediaType) const; ///< `mediaType` is AVMEDIA_TYPE_AUDIO or AVMEDIA_TYPE_VIDEO
    bool Read(AVPacket& packet); ///< reads the next packet; returns false at the end
    void Seek(double seconds); ///< goes to the nearest key frame at or before this time
    /// Goes to the nearest key frame at or after this time. Returns false if there is none.
    bool SeekToNextKeyFrame(double seconds);

private:
    struct MemoryReader;
    void Open(const std::string& url);

    std::string name;
    std::unique_ptr<MemoryReader> memory;
    AVFormatContext* format = nullptr;
};

/// Decodes the packets of one stream into frames.
class MediaDecoder {
public:
    MediaDecoder(const std::string& name, AVStream& stream);
    ~MediaDecoder();
    MediaDecoder(const MediaDecoder&) = delete;

    void Send(const AVPacket* packet); ///< pass null at the end of the stream; damaged packets are skipped
    bool Receive(AVFrame& frame); ///< gets the next frame; returns false if the decoder needs another packet
    void Restart(); ///< call this after a seek
    void SkipNonReferenceFrames(bool on); ///< non-reference frames are those that no other frame depends on
    /// Returns the frame's timestamp in seconds. Subtract MediaInput::StartTime() to get the position in the file.
    double TimeOf(const AVFrame& frame) const;
    AVCodecContext& Codec() const { return *codec; }

private:
    AVCodecContext* codec = nullptr;
    AVStream& stream;
};

/// Uncompressed sound: 16-bit samples with one channel, or two interleaved channels.
struct Samples {
    std::vector<int16_t> data;
    int channels = 1;
    int rate = 44100;

    double Seconds() const { return double(data.size()) / channels / rate; }
};

/// Converts decoded frames to Samples.
class SampleConverter {
public:
    explicit SampleConverter(const MediaDecoder& decoder);
    ~SampleConverter();
    SampleConverter(const SampleConverter&) = delete;

    Samples MakeEmptySamples() const;
    void Append(const AVFrame& frame, Samples& to);

private:
    SwrContext* converter = nullptr;
    int channels;
    int rate;
};

} // namespace engine
