#pragma once

#include "game_host/feedback/Feedback.h"

namespace game_host {

enum class FeedbackSource { Closeness, RecentSuccess, TotalSuccess };
BOOST_DESCRIBE_ENUM(FeedbackSource, Closeness, RecentSuccess, TotalSuccess)

/// Base of components that show a value of the scene's feedback. While the source rises from `start` to `end`, the
/// object changes from `from` to `to`. With different ranges, effects can follow one another. A full change takes at
/// least half a second, so that nothing flashes.
class FeedbackBinding : public engine::Component {
public:
    FeedbackSource source = FeedbackSource::Closeness;
    float start = 0, end = 1;

    void OnEnabled() override; ///< applies the value at once, because an object may be drawn before OnStarted()
    void OnStarted() override { feedback = Feedback::Find(); }
    void OnFrame(float seconds) override;

protected:
    virtual void Apply(float part) = 0; ///< applies a value between `from` (part 0) and `to` (part 1)

private:
    float Value() const;

    static constexpr float quickest = 2; ///< maximum change of `shown` per second

    engine::Ref<Feedback> feedback;
    float shown = 0;

    BOOST_DESCRIBE_CLASS(FeedbackBinding, (Component), (source, start, end), (), ())
};

} // namespace game_host
