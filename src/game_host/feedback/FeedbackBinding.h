#pragma once

#include "game_host/feedback/SuccessMeter.h"

namespace game_host {

enum class FeedbackSource { ClosenessToTarget, RecentSuccess, TotalSuccess };
BOOST_DESCRIBE_ENUM(FeedbackSource, ClosenessToTarget, RecentSuccess, TotalSuccess)

/// Base class of components that change their object with the player's success. `source` selects one of
/// SuccessMeter's values. As this value goes from `start` to `end`, the object's state goes from `from` to `to`, two
/// fields of the derived class. A full change takes at least half a second, to prevent flashing.
class FeedbackBinding : public engine::Component {
public:
    FeedbackSource source = FeedbackSource::ClosenessToTarget;
    float start = 0, end = 1;

    void OnEnabled() override; ///< applies the value at once, because an object may be drawn before OnStarted()
    void OnStarted() override { successMeter = SuccessMeter::Find(); }
    void OnFrame(float seconds) override;

protected:
    /// Sets the object's state, interpolated between `from` (`part` = 0) and `to` (`part` = 1).
    virtual void Apply(float part) = 0;

private:
    float Value() const;

    static constexpr float maxChangePerSecond = 2; ///< of the value that is passed to Apply()

    engine::Ref<SuccessMeter> successMeter;
    float shown = 0;

    BOOST_DESCRIBE_CLASS(FeedbackBinding, (Component), (source, start, end), (), ())
};

} // namespace game_host
