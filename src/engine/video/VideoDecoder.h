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

/// Decodes a video on its own thread, a little ahead of the player. When it repeats, its times run on.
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

    /// An asset's name, or a file by its full path or file:// address.
    explicit VideoDecoder(std::string source);
    ~VideoDecoder();

    VideoInfo WaitForInfo(); ///< all 0 when there was an error
    std::string Error();

    /// Where the player is, and how many seconds of the video it plays in one.
    void Follow(double time, double rate, bool loop);
    void Restart(); ///< from time 0 on
    bool IsPrepared(); ///< the first picture is there
    bool IsAhead(); ///< it has nothing to do until the player goes on
    /// The picture for the time last told, if it is a new one.
    bool TakePicture(Picture& picture);
    /// The next sound of a track, if it begins before this time.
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
        bool begins = true; ///< its next sound follows on nothing
        std::optional<Sound> last{}; ///< waits here to learn whether anything follows
    };

    // The worker's.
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
    void PassOn(size_t track); ///< its last sound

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
    double nextJump = 0; ///< not again before the player is there

    // Shared, under the lock.
    std::mutex mutex;
    std::condition_variable_any changed;
    std::optional<VideoInfo> info;
    std::string error;
    double time = 0; ///< the player's
    double rate = 1;
    bool loop = false;
    bool restart = false; ///< until the worker has gone back, what it brings is of no use
    double readTo = 0;
    bool atEnd = false;
    bool prepared = false;
    bool firstTaken = false;
    std::deque<Frame> frames;
    std::optional<Picture> picture; ///< the next one to show
    std::vector<uint8_t> spare; ///< memory for the one after it
    std::vector<std::deque<Sound>> sounds;

    Loop worker; ///< ends before what it uses
};

} // namespace engine
