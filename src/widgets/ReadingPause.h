#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Component.h"
#include "widgets/InputListener.h"

namespace widgets {

/// Ignores input on its object and the objects in it for a second after they have appeared. Add this to a question that
/// opens by itself. Otherwise, users who are just clicking on what it covers answer it unread.
class ReadingPause : public engine::Component, public InputListener {
public:
    void OnEnabled() override { appearance = engine::Clock::Get().Time(); }
    bool AcceptsInput() const override {
        constexpr double duration = 1;
        return !IsEnabled() || engine::Clock::Get().Time() - appearance >= duration;
    }

private:
    double appearance = 0; ///< value of Clock::Time() when the object appeared

    BOOST_DESCRIBE_CLASS(ReadingPause, (Component), (), (), ())
};

} // namespace widgets
