#pragma once

#include <cmath>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

/// Encodes a small sound or video file. Each sound track is a tone. In frame n of the video, the upper half has the
/// brightness 40 + 8 n, and the lower one is black.
struct TestMedia {
    std::string format = "matroska";
    double seconds = 1;
    std::vector<double> tones = {};
    std::string soundCodec = "pcm_s16le";
    int width = 0;
    int height = 0;
    int keyFrameInterval = 10; ///< in frames

    static constexpr int rate = 48000;

    std::string Make() const {
        AVFormatContext* file = nullptr;
        avformat_alloc_output_context2(&file, nullptr, format.c_str(), nullptr);
        avio_open_dyn_buf(&file->pb);
        std::vector<Track> tracks;
        if (width > 0)
            tracks.push_back(AddVideo(file));
        for (double tone : tones)
            tracks.push_back(AddSound(file, tone));
        if (avformat_write_header(file, nullptr) < 0)
            throw std::runtime_error("can't write " + format);
        // Always writes to the track that lags behind, because media players expect interleaved tracks.
        while (true) {
            auto next =
                std::min_element(tracks.begin(), tracks.end(), [](auto& a, auto& b) { return a.Time() < b.Time(); });
            if (next->Time() >= seconds)
                break;
            if (next->codec->codec_type == AVMEDIA_TYPE_VIDEO)
                WriteFrame(file, *next);
            else
                WriteSound(file, *next);
        }
        for (auto& track : tracks)
            Send(file, track, nullptr);
        av_write_trailer(file);
        uint8_t* bytes = nullptr;
        int size = avio_close_dyn_buf(file->pb, &bytes);
        std::string result(reinterpret_cast<char*>(bytes), size_t(size));
        av_free(bytes);
        for (auto& track : tracks)
            avcodec_free_context(&track.codec);
        avformat_free_context(file);
        return result;
    }

private:
    struct Track {
        AVCodecContext* codec;
        AVStream* stream;
        double tone;
        int64_t next = 0; ///< timestamp of the next frame, in the codec's time base

        double Time() const { return double(next) * av_q2d(codec->time_base); }
    };

    static Track Open(AVFormatContext* file, AVCodecContext* codec, double tone) {
        if (file->oformat->flags & AVFMT_GLOBALHEADER)
            codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        if (avcodec_open2(codec, nullptr, nullptr) < 0)
            throw std::runtime_error("can't encode");
        auto* stream = avformat_new_stream(file, nullptr);
        stream->time_base = codec->time_base;
        avcodec_parameters_from_context(stream->codecpar, codec);
        return {codec, stream, tone};
    }

    Track AddVideo(AVFormatContext* file) const {
        auto* codec = avcodec_alloc_context3(avcodec_find_encoder(AV_CODEC_ID_MPEG4));
        codec->width = width;
        codec->height = height;
        codec->pix_fmt = AV_PIX_FMT_YUV420P;
        codec->time_base = {1, 25};
        codec->gop_size = keyFrameInterval;
        codec->flags |= AV_CODEC_FLAG_QSCALE;
        codec->global_quality = FF_QP2LAMBDA * 2;
        return Open(file, codec, 0);
    }

    Track AddSound(AVFormatContext* file, double tone) const {
        auto* kind = avcodec_find_encoder_by_name(soundCodec.c_str());
        if (!kind)
            throw std::runtime_error("no encoder " + soundCodec);
        auto* codec = avcodec_alloc_context3(kind);
        codec->sample_rate = rate;
        codec->time_base = {1, rate};
        codec->sample_fmt = kind->id == AV_CODEC_ID_PCM_S16LE ? AV_SAMPLE_FMT_S16 : AV_SAMPLE_FMT_FLTP;
        av_channel_layout_default(&codec->ch_layout, 1);
        return Open(file, codec, tone);
    }

    static void Send(AVFormatContext* file, Track& track, AVFrame* frame) {
        avcodec_send_frame(track.codec, frame);
        AVPacket* packet = av_packet_alloc();
        while (avcodec_receive_packet(track.codec, packet) >= 0) {
            packet->stream_index = track.stream->index;
            if (track.codec->codec_type == AVMEDIA_TYPE_VIDEO)
                packet->duration = 1;
            av_packet_rescale_ts(packet, track.codec->time_base, track.stream->time_base);
            av_interleaved_write_frame(file, packet);
        }
        av_packet_free(&packet);
    }

    static void WriteFrame(AVFormatContext* file, Track& track) {
        AVFrame* frame = av_frame_alloc();
        frame->width = track.codec->width;
        frame->height = track.codec->height;
        frame->format = AV_PIX_FMT_YUV420P;
        av_frame_get_buffer(frame, 0);
        for (int y = 0; y < frame->height; ++y)
            std::fill_n(frame->data[0] + y * frame->linesize[0], frame->width,
                        uint8_t(y < frame->height / 2 ? 40 + 8 * track.next : 16));
        for (int plane : {1, 2})
            std::fill_n(frame->data[plane], frame->linesize[plane] * frame->height / 2, uint8_t(128));
        frame->pts = track.next++;
        Send(file, track, frame);
        av_frame_free(&frame);
    }

    static void WriteSound(AVFormatContext* file, Track& track) {
        AVFrame* frame = av_frame_alloc();
        frame->nb_samples = track.codec->frame_size > 0 ? track.codec->frame_size : 1000;
        frame->format = track.codec->sample_fmt;
        av_channel_layout_copy(&frame->ch_layout, &track.codec->ch_layout);
        av_frame_get_buffer(frame, 0);
        bool whole = av_get_bytes_per_sample(track.codec->sample_fmt) == 2;
        for (int i = 0; i < frame->nb_samples; ++i) {
            double value = 0.5 * std::sin(2 * M_PI * track.tone * double(track.next + i) / rate);
            if (whole)
                reinterpret_cast<int16_t*>(frame->data[0])[i] = int16_t(value * 32767);
            else
                reinterpret_cast<float*>(frame->data[0])[i] = float(value);
        }
        frame->pts = track.next;
        track.next += frame->nb_samples;
        Send(file, track, frame);
        av_frame_free(&frame);
    }
};
