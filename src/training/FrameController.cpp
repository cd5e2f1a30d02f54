#include "training/FrameController.h"

#include "engine/core/Rounding.h"
#include "framework/StatisticUtils.h"

#include <algorithm>
#include <limits>
#include <optional>

namespace training {

using records::FramePhase;

static constexpr double infinite = std::numeric_limits<double>::infinity();

static bool IsOpenEnded(const FramePhase& phase) {
    return framework::StatisticUtils::FrameIsInfinity(phase.duration);
}

static double DurationWithTransition(const FramePhase& phase) {
    return std::max(phase.duration, 0.0) + std::max(phase.changeTime, 0.0);
}

static double DurationPerRepeat(const std::vector<FramePhase>& phases) {
    double sum = 0;
    for (auto& phase : phases)
        sum += IsOpenEnded(phase) ? infinite : DurationWithTransition(phase);
    return sum;
}

static int RoundAndClampPercent(double value) {
    return std::clamp(engine::RoundHalfEven(value), 0, 100);
}

static Frame PhaseTargetFrame(const FramePhase& phase) {
    return {RoundAndClampPercent(phase.frameMin), RoundAndClampPercent(phase.frameMax)};
}

/// Returns the target frame at `time`, during the transition from phase `from` to phase `to`. `start` is the time when
/// `from` began.
static Frame InterpolateTargetFrame(const FramePhase& from, const FramePhase& to, double start, double time) {
    double fraction = (time - (from.duration + start)) / from.changeTime;
    return {RoundAndClampPercent(from.frameMin + fraction * (to.frameMin - from.frameMin)),
            RoundAndClampPercent(from.frameMax + fraction * (to.frameMax - from.frameMax))};
}

/// Returns the target frame at `time`, or nullopt if all phases have ended by then. `start` is the time when the first
/// phase began.
static std::optional<Frame> TargetFrameAt(const std::vector<FramePhase>& phases, double start, double time) {
    for (size_t i = 0; i < phases.size(); ++i) {
        auto& phase = phases[i];
        if (time < start + DurationWithTransition(phase)) {
            bool isTransition = time > start + phase.duration;
            return isTransition ? InterpolateTargetFrame(phase, phases[(i + 1) % phases.size()], start, time)
                                : PhaseTargetFrame(phase);
        }
        start += DurationWithTransition(phase);
    }
    return std::nullopt;
}

static double WrapTime(double time, double start, double length) {
    return time - length * std::max(std::trunc((time - start) / length), 0.0);
}

FrameController::FrameController(std::vector<records::FrameStage> frameStages) {
    std::ranges::stable_sort(frameStages, {}, &records::FrameStage::id);
    for (auto& stage : frameStages) {
        double durationPerRepeat = DurationPerRepeat(stage.phases);
        double totalDuration = stage.repeatCount < 0 || durationPerRepeat == infinite
                                   ? infinite
                                   : durationPerRepeat * std::max(stage.repeatCount, 1);
        stages.push_back({std::move(stage.phases), durationPerRepeat, totalDuration});
    }
}

Frame FrameController::CalcFrame(double time) const {
    if (Frame frame = fixedFrame; frame.top >= 0 && frame.bottom >= 0)
        return frame;

    double end = 0;
    for (auto& stage : stages) {
        if (stage.totalDuration == infinite)
            return EndlessStageTargetFrame(stage, end, time);
        if (end + stage.totalDuration > time)
            return ScheduledTargetFrame(time);
        end += stage.totalDuration;
    }
    return end > 0 ? ScheduledTargetFrame(time - end * std::trunc(time / end)) : Frame{};
}

Frame FrameController::ReadFrame(double time) const {
    auto frame = CalcFrame(time);
    if (!frameMultiplierEnabled)
        return frame;
    float middle = float(frame.bottom + frame.top) * 0.5f;
    float half = frameMultiplier * float(frame.top - frame.bottom) * 0.5f;
    return {RoundAndClampPercent(middle - half), RoundAndClampPercent(middle + half)};
}

void FrameController::SetFrameMultiplier(float value) {
    if (value > 0)
        frameMultiplier = value;
}

/// Returns the target frame at `time`, which must be before the end of the last stage.
Frame FrameController::ScheduledTargetFrame(double time) const {
    double start = 0;
    for (size_t i = 0; i < stages.size(); ++i) {
        auto& stage = stages[i];
        double end = start + stage.totalDuration;
        if (time >= end) {
            start = end;
            continue;
        }
        if (stage.durationPerRepeat <= 0)
            continue;
        auto& last = stage.phases.back();
        if (time >= end - last.changeTime) {
            auto& next = stages[(i + 1) % stages.size()].phases;
            return InterpolateTargetFrame(last, next.empty() ? last : next.front(), end - DurationWithTransition(last),
                                          time);
        }
        time = WrapTime(time, start, stage.durationPerRepeat);
        if (auto frame = TargetFrameAt(stage.phases, start, time))
            return *frame;
        start += stage.durationPerRepeat;
    }
    return {};
}

Frame FrameController::EndlessStageTargetFrame(const Stage& stage, double start, double time) {
    if (stage.durationPerRepeat < infinite) {
        if (stage.durationPerRepeat <= 0)
            return {};
        return TargetFrameAt(stage.phases, start, WrapTime(time, start, stage.durationPerRepeat)).value_or(Frame{});
    }
    for (size_t i = 0; i < stage.phases.size(); ++i) {
        auto& phase = stage.phases[i];
        if (IsOpenEnded(phase))
            return PhaseTargetFrame(phase);
        if (time < start + DurationWithTransition(phase)) {
            bool isTransition = time > start + phase.duration && i + 1 < stage.phases.size();
            return isTransition ? InterpolateTargetFrame(phase, stage.phases[i + 1], start, time)
                                : PhaseTargetFrame(phase);
        }
        start += DurationWithTransition(phase);
    }
    return {};
}

} // namespace training
