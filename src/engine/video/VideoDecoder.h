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
    int soundTrackCount = 0;
};

/// Decodes a video on a worker thread, slightly ahead of the video player. When the video repeats, the playback
/// position and all timestamps keep increasing.
class VideoDecoder {
public:
    struct Picture {
        double time = 0;
        std::vector<uint8_t> pixels; ///< four bytes per pixel, row by row from the bottom left
    };
    struct Sound {
        double time = 0;
        Samples samples;
    };

    /// Opens an asset by its name, or a file by its full path or file:// URL.
    explicit VideoDecoder(std::string source);
    ~VideoDecoder();

    VideoInfo WaitForInfo(); ///< waits until the video is open; all values are 0 if it can't be opened
    std::string Error();

    /// Informs the decoder of the video player's position in seconds and of its playback speed, where 1 is normal. Call
    /// this every frame, so that the decoder stays slightly ahead of the player.
    void SyncTo(double time, double rate, bool loop);
    void Restart(); ///< starts again at time 0
    bool IsFirstPictureDecoded();
    bool IsBufferFull(); ///< true if there is nothing to decode until the video player advances
    /// Gets the picture for the position that was last passed to SyncTo(). Returns false if there is no new picture.
    bool TakePicture(Picture& picture);
    /// Returns the next block of sound samples of a track if it begins before this time, otherwise nullopt.
    std::optional<Sound> TakeSound(size_t track, double before);

private:
    using Lock = std::unique_lock<std::mutex>;
    struct Frame {
        double time;
        FramePointer content;
    };
    /// A position in the file. The sound has its own, so that slow decoding of the pictures doesn't interrupt it.
    struct Reader {
        std::unique_ptr<MediaInput> input{};
        double repeatStart = 0; ///< total playback time before the current repeat, in seconds
        double lastPacketTime = 0;
        // The following members are protected by the mutex.
        double bufferEndTime = 0;
        bool isAtEnd = false;
    };
    struct Track {
        int streamIndex;
        MediaDecoder decoder;
        SampleConverter sampleConverter;
        bool isFirstBlock = true; ///< if true, the next block of samples fades in
        /// The latest decoded block of samples, kept until the next one is decoded. If none follows, this is the end of
        /// the video's sound, and is faded out.
        std::optional<Sound> pendingSound{};
    };

    // The following members are only used by the worker thread.
    void Run(std::stop_token stop);
    void Open();
    bool MustConvert() const { return !picture && !frames.empty(); }
    bool MustRead(const Reader& reader) const;
    bool HasWork() const {
        return isRestartRequested || MustConvert() || MustRead(soundReader) || MustRead(pictureReader);
    }
    void Convert(Lock& lock);
    void Read(Reader& reader, Lock& lock);
    void CatchUp(double playerTime, double playerRate, bool repeats);
    void BeginRepeat(Reader& reader, double playerTime);
    void GoToStart(Reader& reader, double repeatStart);
    void DecodePicture(const AVPacket* packet);
    void DecodeSound(size_t track, const AVPacket* packet);
    void PublishSound(size_t track); ///< makes the track's `pendingSound` available to TakeSound()

    const std::string source;
    Reader soundReader, pictureReader;
    std::unique_ptr<MediaDecoder> pictures;
    int pictureStreamIndex = -1;
    std::vector<std::unique_ptr<Track>> tracks;
    SwsContext* converter = nullptr;
    PacketPointer packet = NewPacket();
    double length = 0;
    double earliestJumpTime = 0; ///< decoding doesn't jump ahead again until the video player reaches this time

    // The following members are used by the main thread and the worker thread, and are protected by the mutex.
    std::mutex mutex;
    std::condition_variable_any changed;
    std::optional<VideoInfo> info;
    std::string error;
    double time = 0; ///< position of the video player in seconds; keeps increasing when the video repeats
    double rate = 1;
    bool loop = false;
    /// True from Restart() until the worker thread has gone back to the start. Decoded data is discarded in the
    /// meantime.
    bool isRestartRequested = false;
    bool isFirstPictureDecoded = false;
    bool isFirstPictureTaken = false;
    std::deque<Frame> frames;
    std::optional<Picture> picture; ///< next picture to show
    std::vector<uint8_t> sparePixels; ///< memory to reuse for the next picture
    std::vector<std::deque<Sound>> sounds;

    WorkerThread worker; ///< declared last, so that the thread ends before the members that it uses are destroyed
};

} // namespace engine
