#pragma once

#include "game_host/feedback/Feedback.h"

namespace game_host {

enum class FeedbackSource { Closeness, RecentSuccess, TotalSuccess };
BOOST_DESCRIBE_ENUM(FeedbackSource, Closeness, RecentSuccess, TotalSuccess)

/// Base class of components that change their object with the player's success. `source` selects one of the values of
/// Feedback. As this value goes from `start` to `end`, the object's state goes from `from` to `to`, two fields of the
/// derived class. A full change takes at least half a second, to prevent flashing.
class FeedbackBinding : public engine::Component {
public:
    FeedbackSource source = FeedbackSource::Closeness;
    float start = 0, end = 1;

    void OnEnabled() override; ///< applies the value at once, because an object may be drawn before OnStarted()
    void OnStarted() override { feedback = Feedback::Find(); }
    void OnFrame(float seconds) override;

protected:
    /// Sets the object's state, interpolated between `from` (`part` = 0) and `to` (`part` = 1).
    virtual void Apply(float part) = 0;

private:
    float Value() const;

    static constexpr float maxChangePerSecond = 2; ///< of the value that is passed to Apply()

    engine::Ref<Feedback> feedback;
    float shown = 0;

    BOOST_DESCRIBE_CLASS(FeedbackBinding, (Component), (source, start, end), (), ())
};

} // namespace game_host
