#pragma once

#include "engine/core/Format.h"
#include "widgets/Label.h"

namespace games::hunt {

/// Shows a whole number in a label.
class IntVariableView : public engine::Component {
public:
    engine::Ref<widgets::Label> text; ///< if null, the Label on this object is used

    void OnVariableChanged(int score) {
        auto* label = text ? text.Get() : Get<widgets::Label>();
        label->text = engine::Format("{0}", score);
    }

private:
    BOOST_DESCRIBE_CLASS(IntVariableView, (Component), (text, OnVariableChanged), (), ())
};

} // namespace games::hunt
