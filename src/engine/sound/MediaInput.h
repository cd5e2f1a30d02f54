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

/// A sound or video file that can't be read; the text says which and why.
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

/// An open sound or video file. Each has its own place in the file; not to be shared between threads.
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
    double StartTime() const; ///< what its frames' times count from
    std::vector<AVStream*> Streams(int mediaType) const; ///< AVMEDIA_TYPE_…
    bool Read(AVPacket& packet); ///< false at the end
    void Seek(double seconds); ///< to the nearest place before it that can be shown
    bool SeekOnward(double seconds); ///< to the nearest one after it; false when there is none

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

    void Send(const AVPacket* packet); ///< none at the end; damaged packets are passed over
    bool Receive(AVFrame& frame); ///< false when it needs the next packet
    void Restart(); ///< after a seek
    void SkipUnneeded(bool on); ///< leaves out frames that no other one builds on
    double TimeOf(const AVFrame& frame) const; ///< seconds, as the file counts them
    AVCodecContext& Codec() const { return *codec; }

private:
    AVCodecContext* codec = nullptr;
    AVStream& stream;
};

/// Sound as it is played: 16 bits a sample, one or two channels side by side.
struct Samples {
    std::vector<int16_t> data;
    int channels = 1;
    int rate = 44100;

    double Seconds() const { return double(data.size()) / channels / rate; }
};

/// Brings decoded sound into that form.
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
