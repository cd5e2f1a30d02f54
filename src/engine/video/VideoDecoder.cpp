#include "engine/video/VideoDecoder.h"

#include "engine/assets/AssetFiles.h"

#include <cmath>
#include <utility>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace engine {

// Decoding stays ahead of the video player by this many seconds of real time. Decoded pictures need much memory.
static constexpr double picturesAheadSeconds = 0.3, soundAheadSeconds = 0.4;

static std::unique_ptr<MediaInput> OpenMedia(const std::string& source) {
    constexpr std::string_view fileUrlPrefix = "file://";
    if (source.starts_with(fileUrlPrefix))
        return std::make_unique<MediaInput>(std::filesystem::path(source.substr(fileUrlPrefix.size())));
    if (source.starts_with('/'))
        return std::make_unique<MediaInput>(std::filesystem::path(source));
    auto bytes = ReadAsset(source);
    if (!bytes)
        throw MediaError("there is no video \"" + source + "\"");
    return std::make_unique<MediaInput>(source, std::make_shared<const std::string>(std::move(*bytes)));
}

VideoDecoder::VideoDecoder(std::string videoSource)
    : source(std::move(videoSource)), worker("video", [this](std::stop_token stop) { Run(stop); }) {}

VideoDecoder::~VideoDecoder() {
    worker.Stop();
    sws_freeContext(converter);
}

VideoInfo VideoDecoder::WaitForInfo() {
    Lock lock(mutex);
    changed.wait(lock, [&] { return info.has_value(); });
    return *info;
}

std::string VideoDecoder::Error() {
    Lock lock(mutex);
    return error;
}

void VideoDecoder::SyncTo(double playerTime, double playerRate, bool repeats) {
    Lock lock(mutex);
    time = playerTime;
    rate = playerRate;
    loop = repeats;
    changed.notify_all();
}

void VideoDecoder::Restart() {
    Lock lock(mutex);
    time = soundReader.bufferEndTime = pictureReader.bufferEndTime = 0;
    soundReader.isAtEnd = pictureReader.isAtEnd = isFirstPictureDecoded = isFirstPictureTaken = false;
    picture.reset();
    for (auto& sound : sounds)
        sound.clear();
    isRestartRequested = true;
    changed.notify_all();
}

bool VideoDecoder::IsFirstPictureDecoded() {
    Lock lock(mutex);
    return isFirstPictureDecoded;
}

bool VideoDecoder::IsBufferFull() {
    Lock lock(mutex);
    return !HasWork();
}

bool VideoDecoder::TakePicture(Picture& to) {
    Lock lock(mutex);
    if (!picture || (isFirstPictureTaken && picture->time > time))
        return false;
    std::swap(to, *picture);
    sparePixels = std::move(picture->pixels);
    picture.reset();
    isFirstPictureTaken = true;
    changed.notify_all();
    return true;
}

std::optional<VideoDecoder::Sound> VideoDecoder::TakeSound(size_t track, double before) {
    Lock lock(mutex);
    if (track >= sounds.size() || sounds[track].empty() || sounds[track].front().time >= before)
        return std::nullopt;
    Sound sound = std::move(sounds[track].front());
    sounds[track].pop_front();
    return sound;
}

void VideoDecoder::Run(std::stop_token stop) {
    try {
        Open();
    } catch (const std::exception& failure) {
        Lock lock(mutex);
        error = failure.what();
        info.emplace();
        changed.notify_all();
        return;
    }
    Lock lock(mutex);
    while (changed.wait(lock, stop, [&] { return HasWork(); })) {
        if (stop.stop_requested())
            return;
        if (isRestartRequested) {
            frames.clear();
            lock.unlock();
            earliestJumpTime = 0;
            GoToStart(soundReader, 0);
            GoToStart(pictureReader, 0);
            lock.lock();
            isRestartRequested = false;
        } else if (MustRead(soundReader)) { // first, because users notice gaps in the sound more than a late picture
            Read(soundReader, lock);
        } else if (MustConvert()) {
            Convert(lock);
        } else {
            Read(pictureReader, lock);
        }
    }
}

void VideoDecoder::Open() {
    auto& input = pictureReader.input = OpenMedia(source);
    auto videos = input->Streams(AVMEDIA_TYPE_VIDEO);
    length = input->Length();
    if (videos.empty() || length <= 0)
        throw MediaError(source + ": the file contains no video");
    pictures = std::make_unique<MediaDecoder>(source, *videos[0]);
    pictureStreamIndex = videos[0]->index;
    for (auto* stream : input->Streams(AVMEDIA_TYPE_AUDIO)) {
        MediaDecoder test(source, *stream);
        tracks.emplace_back(new Track{stream->index, {source, *stream}, SampleConverter(test)});
    }
    Lock lock(mutex);
    info = VideoInfo{pictures->Codec().width, pictures->Codec().height, length, int(tracks.size())};
    sounds.resize(tracks.size());
    changed.notify_all();
    lock.unlock(); // so that WaitForInfo() can return
    soundReader.input = std::make_unique<MediaInput>(*input);
}

bool VideoDecoder::MustRead(const Reader& reader) const {
    if (reader.isAtEnd)
        return loop;
    const bool isSound = &reader == &soundReader;
    const double aheadSeconds = isSound ? soundAheadSeconds : picturesAheadSeconds;
    return (!isSound && !isFirstPictureDecoded) || reader.bufferEndTime < time + aheadSeconds * std::max(rate, 1.);
}

void VideoDecoder::GoToStart(Reader& reader, double repeatStart) {
    reader.repeatStart = reader.lastPacketTime = repeatStart;
    reader.input->Seek(0);
    if (&reader == &pictureReader)
        return pictures->Restart();
    for (auto& track : tracks) {
        track->decoder.Restart();
        track->isFirstBlock = true;
        track->pendingSound.reset();
    }
}

/// Goes back to the start of the video for the next repeat. Skips repeats that the video player has already passed.
void VideoDecoder::BeginRepeat(Reader& reader, double playerTime) {
    double repeatStart = reader.repeatStart + length;
    if (playerTime > repeatStart)
        repeatStart += std::floor((playerTime - repeatStart) / length) * length;
    GoToStart(reader, repeatStart);
}

/// Skips frames if decoding the pictures lags behind the video player.
void VideoDecoder::CatchUp(double playerTime, double playerRate, bool repeats) {
    // Delays in seconds of real time: the first skips individual frames, the second jumps to a later key frame.
    constexpr double skipThreshold = 0.1, jumpThreshold = 0.5;
    auto& reader = pictureReader;
    auto isLate = [&](double seconds) { return playerTime - reader.lastPacketTime > seconds * playerRate; };
    if (isLate(jumpThreshold) && repeats && playerTime >= reader.repeatStart + length)
        BeginRepeat(reader, playerTime);
    pictures->SkipNonReferenceFrames(isLate(skipThreshold));
    if (!isLate(jumpThreshold) || playerTime < earliestJumpTime)
        return;
    earliestJumpTime = playerTime + playerRate;
    if (reader.input->SeekToNextKeyFrame(playerTime - reader.repeatStart))
        pictures->Restart();
}

void VideoDecoder::Read(Reader& reader, Lock& lock) {
    const bool isSound = &reader == &soundReader;
    const double playerTime = time;
    const double playerRate = std::max(rate, 1.);
    const bool repeats = loop;
    const bool startsRepeat = reader.isAtEnd;
    lock.unlock();
    if (startsRepeat)
        BeginRepeat(reader, playerTime);
    else if (!isSound)
        CatchUp(playerTime, playerRate, repeats);

    bool more = reader.input->Read(*packet);
    for (size_t i = 0; isSound && i < tracks.size(); ++i)
        if (!more || packet->stream_index == tracks[i]->streamIndex)
            DecodeSound(i, more ? packet.get() : nullptr);
    if (!isSound && (!more || packet->stream_index == pictureStreamIndex))
        DecodePicture(more ? packet.get() : nullptr);
    if (!more)
        reader.lastPacketTime = reader.repeatStart + length;
    else if (packet->dts != AV_NOPTS_VALUE)
        reader.lastPacketTime = reader.repeatStart + reader.input->TimeOf(*packet);

    lock.lock();
    if (isRestartRequested)
        return;
    reader.isAtEnd = !more;
    reader.bufferEndTime = reader.lastPacketTime;
}

void VideoDecoder::DecodePicture(const AVPacket* data) {
    pictures->Send(data);
    for (auto frame = NewFrame(); pictures->Receive(*frame); frame = NewFrame()) {
        double frameTime = pictureReader.repeatStart + pictures->TimeOf(*frame) - pictureReader.input->StartTime();
        Lock lock(mutex);
        if (isRestartRequested)
            continue;
        constexpr double maxFrameRate = 75; // frames per second
        if (!frames.empty() && frameTime <= time)
            frames.clear();
        if (frames.empty() || frameTime - frames.back().time >= rate / maxFrameRate)
            frames.push_back({frameTime, std::move(frame)});
    }
}

/// Fades the start or the end of the samples, so that no click is heard when a video repeats.
static void FadeEdge(Samples& samples, bool atStart) {
    constexpr double seconds = 0.01;
    const size_t count = samples.data.size(), channels = size_t(samples.channels);
    const size_t length = std::min(count / channels, size_t(seconds * samples.rate));
    for (size_t i = 0; i < length * channels; ++i) {
        auto& sample = samples.data[atStart ? i : count - 1 - i];
        sample = int16_t(sample * int(i / channels) / int(length));
    }
}

void VideoDecoder::DecodeSound(size_t index, const AVPacket* data) {
    auto& track = *tracks[index];
    track.decoder.Send(data);
    for (auto frame = NewFrame(); track.decoder.Receive(*frame);) {
        Sound sound{soundReader.repeatStart + track.decoder.TimeOf(*frame) - soundReader.input->StartTime(),
                    track.sampleConverter.MakeEmptySamples()};
        track.sampleConverter.Append(*frame, sound.samples);
        if (std::exchange(track.isFirstBlock, false))
            FadeEdge(sound.samples, true);
        PublishSound(index);
        track.pendingSound = std::move(sound);
    }
    if (data || !track.pendingSound)
        return;
    FadeEdge(track.pendingSound->samples, false);
    PublishSound(index);
}

void VideoDecoder::PublishSound(size_t index) {
    auto sound = std::exchange(tracks[index]->pendingSound, std::nullopt);
    Lock lock(mutex);
    if (sound && !isRestartRequested)
        sounds[index].push_back(std::move(*sound));
}

void VideoDecoder::Convert(Lock& lock) {
    while (frames.size() > 1 && frames[1].time <= time)
        frames.pop_front();
    Frame next = std::move(frames.front());
    frames.pop_front();
    Picture result{next.time, std::move(sparePixels)};
    const int width = info->width, height = info->height;
    lock.unlock();

    auto& frame = *next.content;
    converter = sws_getCachedContext(converter, frame.width, frame.height, AVPixelFormat(frame.format), width, height,
                                     AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    bool highDefinition =
        frame.colorspace == AVCOL_SPC_BT709 || (frame.colorspace == AVCOL_SPC_UNSPECIFIED && frame.height >= 720);
    const int* colors = sws_getCoefficients(highDefinition ? SWS_CS_ITU709 : SWS_CS_DEFAULT);
    sws_setColorspaceDetails(converter, colors, frame.color_range == AVCOL_RANGE_JPEG, colors, 1, 0, 1 << 16, 1 << 16);
    const int row = width * 4;
    result.pixels.resize(size_t(row) * height);
    uint8_t* const top[] = {result.pixels.data() + size_t(row) * (height - 1)};
    const int upwards[] = {-row};
    sws_scale(converter, frame.data, frame.linesize, 0, frame.height, top, upwards);

    lock.lock();
    if (isRestartRequested)
        return;
    picture = std::move(result);
    isFirstPictureDecoded = true;
}

} // namespace engine
