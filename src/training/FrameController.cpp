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

static double Length(const FramePhase& phase) {
    return std::max(phase.duration, 0.0) + std::max(phase.changeTime, 0.0);
}

static double OnePass(const std::vector<FramePhase>& phases) {
    double sum = 0;
    for (auto& phase : phases)
        sum += IsOpenEnded(phase) ? infinite : Length(phase);
    return sum;
}

static int Percent(double value) {
    return std::clamp(engine::RoundHalfEven(value), 0, 100);
}

static Frame Hold(const FramePhase& phase) {
    return {Percent(phase.frameMin), Percent(phase.frameMax)};
}

/// Returns the range that the player's value must reach at `time`, during the transition from phase `from` to phase
/// `to`. `start` is the time when `from` began.
static Frame Glide(const FramePhase& from, const FramePhase& to, double start, double time) {
    double part = (time - (from.duration + start)) / from.changeTime;
    return {Percent(from.frameMin + part * (to.frameMin - from.frameMin)),
            Percent(from.frameMax + part * (to.frameMax - from.frameMax))};
}

/// Returns the range that the player's value must reach at `time`, or nullopt if all phases have ended by then. `start`
/// is the time when the first phase began.
static std::optional<Frame> PhaseFrame(const std::vector<FramePhase>& phases, double start, double time) {
    for (size_t i = 0; i < phases.size(); ++i) {
        auto& phase = phases[i];
        if (time < start + Length(phase)) {
            bool glides = time > start + phase.duration;
            return glides ? Glide(phase, phases[(i + 1) % phases.size()], start, time) : Hold(phase);
        }
        start += Length(phase);
    }
    return std::nullopt;
}

static double Fold(double time, double start, double length) {
    return time - length * std::max(std::trunc((time - start) / length), 0.0);
}

FrameController::FrameController(std::vector<records::FrameStage> frameStages) {
    std::ranges::stable_sort(frameStages, {}, &records::FrameStage::id);
    for (auto& stage : frameStages) {
        double onePass = OnePass(stage.phases);
        double total =
            stage.repeatCount < 0 || onePass == infinite ? infinite : onePass * std::max(stage.repeatCount, 1);
        stages.push_back({std::move(stage.phases), onePass, total});
    }
}

Frame FrameController::CalcFrame(double time) const {
    if (Frame frame = pinned; frame.top >= 0 && frame.bottom >= 0)
        return frame;

    double end = 0;
    for (auto& stage : stages) {
        if (stage.total == infinite)
            return EndlessStageFrame(stage, end, time);
        if (end + stage.total > time)
            return ProgrammeFrame(time);
        end += stage.total;
    }
    return end > 0 ? ProgrammeFrame(time - end * std::trunc(time / end)) : Frame{};
}

Frame FrameController::ReadFrame(double time) const {
    auto frame = CalcFrame(time);
    if (!frameMultiplierEnabled)
        return frame;
    float middle = float(frame.bottom + frame.top) * 0.5f;
    float half = frameMultiplier * float(frame.top - frame.bottom) * 0.5f;
    return {Percent(middle - half), Percent(middle + half)};
}

void FrameController::SetFrameMultiplier(float value) {
    if (value > 0)
        frameMultiplier = value;
}

/// Returns the range that the player's value must reach at `time`, which must be before the end of the last stage.
Frame FrameController::ProgrammeFrame(double time) const {
    double start = 0;
    for (size_t i = 0; i < stages.size(); ++i) {
        auto& stage = stages[i];
        double end = start + stage.total;
        if (time >= end) {
            start = end;
            continue;
        }
        if (stage.onePass <= 0)
            continue;
        auto& last = stage.phases.back();
        if (time >= end - last.changeTime) {
            auto& next = stages[(i + 1) % stages.size()].phases;
            return Glide(last, next.empty() ? last : next.front(), end - Length(last), time);
        }
        time = Fold(time, start, stage.onePass);
        if (auto frame = PhaseFrame(stage.phases, start, time))
            return *frame;
        start += stage.onePass;
    }
    return {};
}

Frame FrameController::EndlessStageFrame(const Stage& stage, double start, double time) {
    if (stage.onePass < infinite) {
        if (stage.onePass <= 0)
            return {};
        return PhaseFrame(stage.phases, start, Fold(time, start, stage.onePass)).value_or(Frame{});
    }
    for (size_t i = 0; i < stage.phases.size(); ++i) {
        auto& phase = stage.phases[i];
        if (IsOpenEnded(phase))
            return Hold(phase);
        if (time < start + Length(phase)) {
            bool glides = time > start + phase.duration && i + 1 < stage.phases.size();
            return glides ? Glide(phase, stage.phases[i + 1], start, time) : Hold(phase);
        }
        start += Length(phase);
    }
    return {};
}

} // namespace training
