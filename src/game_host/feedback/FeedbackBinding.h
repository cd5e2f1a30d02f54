#pragma once

#include "game_host/feedback/Feedback.h"

namespace game_host {

enum class FeedbackSource { Closeness, RecentSuccess, TotalSuccess };
BOOST_DESCRIBE_ENUM(FeedbackSource, Closeness, RecentSuccess, TotalSuccess)

/// Base of components that change their object according to the player's success. `source` selects one of the values of
/// Feedback. Derived classes have a field `from`, the object's state when this value is `start`, and a field `to`, its
/// state when the value is `end`. In between, the state is interpolated. A full change takes at least half a second, so
/// that nothing flashes.
class FeedbackBinding : public engine::Component {
public:
    FeedbackSource source = FeedbackSource::Closeness;
    float start = 0, end = 1;

    void OnEnabled() override; ///< applies the value at once, because an object may be drawn before OnStarted()
    void OnStarted() override { feedback = Feedback::Find(); }
    void OnFrame(float seconds) override;

protected:
    /// Changes the object to a state between `from` (if `part` is 0) and `to` (if `part` is 1).
    virtual void Apply(float part) = 0;

private:
    float Value() const;

    static constexpr float quickest = 2; ///< maximum change per second of the value that is passed to Apply()

    engine::Ref<Feedback> feedback;
    float shown = 0;

    BOOST_DESCRIBE_CLASS(FeedbackBinding, (Component), (source, start, end), (), ())
};

} // namespace game_host
