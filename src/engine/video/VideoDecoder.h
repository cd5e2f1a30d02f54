#pragma once

#include "engine/core/Worker.h"
#include "engine/sound/MediaInput.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>

struct SwsContext;

namespace engine {

struct VideoInfo {
    int width = 0;
    int height = 0;
    double length = 0; ///< seconds
    int soundTracks = 0;
};

/// Decodes a video on its own thread, slightly ahead of the player. Times keep increasing when the video repeats.
class VideoDecoder {
public:
    struct Picture {
        double time = 0;
        std::vector<uint8_t> pixels; ///< four bytes each, row by row from the bottom left
    };
    struct Sound {
        double time = 0;
        Samples samples;
    };

    /// Opens an asset by its name, or a file by its full path or file:// URL.
    explicit VideoDecoder(std::string source);
    ~VideoDecoder();

    VideoInfo WaitForInfo(); ///< all 0 when there was an error
    std::string Error();

    /// Sets the player's time, and its rate in seconds of the video per second.
    void SyncTo(double time, double rate, bool loop);
    void Restart(); ///< from time 0 on
    bool IsPrepared(); ///< the first picture is decoded
    bool IsAhead(); ///< there is nothing to decode until the player advances
    /// Gets the picture for the time of the last SyncTo(). Returns false if there is no new one.
    bool TakePicture(Picture& picture);
    /// Returns the next sound of a track if it begins before this time.
    std::optional<Sound> TakeSound(size_t track, double before);

private:
    using Lock = std::unique_lock<std::mutex>;
    struct Frame {
        double time;
        FramePointer content;
    };
    struct Track {
        int stream;
        MediaDecoder decoder;
        SampleReader reader;
        bool begins = true; ///< the next sound is the first one, so it fades in
        std::optional<Sound> last{}; ///< held back until the next one arrives, because the very last one fades out
    };

    // Used only by the worker thread.
    void Run(std::stop_token stop);
    void Open();
    bool MustConvert() const { return !picture && !frames.empty(); }
    bool MustRead() const;
    void Convert(Lock& lock);
    void Read(Lock& lock);
    void CatchUp(double playerTime, double playerRate, bool repeats);
    void BeginLap(double playerTime);
    void RestartDecoders();
    void DecodePicture(const AVPacket* packet);
    void DecodeSound(size_t track, const AVPacket* packet);
    void PassOn(size_t track); ///< queues the sound that was held back

    const std::string source;
    std::unique_ptr<MediaInput> input;
    std::unique_ptr<MediaDecoder> pictures;
    int pictureStream = -1;
    std::vector<std::unique_ptr<Track>> tracks;
    SwsContext* converter = nullptr;
    PacketPointer packet = NewPacket();
    double length = 0;
    double lapStart = 0; ///< when this repeat began
    double lastRead = 0;
    double nextJump = 0; ///< the player's time before which it doesn't jump again

    // Shared, protected by the mutex.
    std::mutex mutex;
    std::condition_variable_any changed;
    std::optional<VideoInfo> info;
    std::string error;
    double time = 0; ///< the player's
    double rate = 1;
    bool loop = false;
    bool restart = false; ///< discards all decoded data until the worker has gone back to the start
    double readTo = 0;
    bool atEnd = false;
    bool prepared = false;
    bool firstTaken = false;
    std::deque<Frame> frames;
    std::optional<Picture> picture; ///< the next one to show
    std::vector<uint8_t> spare; ///< memory to reuse for the next picture
    std::vector<std::deque<Sound>> sounds;

    WorkerThread worker; ///< last, so that it ends before what it uses
};

} // namespace engine
