#pragma once

#include "widgets/InputListener.h"
#include "widgets/Label.h"

namespace ui::shell {

/// Opens the tapped link in a text. A link is a URL or the name of a `TextPage`. Does nothing while disabled.
class PoliticsLabelClick : public engine::Component, public widgets::InputListener {
public:
    engine::Ref<widgets::Label> textLabel; ///< if null, the Label on this object is used

    void OnClick() override;

private:
    BOOST_DESCRIBE_CLASS(PoliticsLabelClick, (Component), (textLabel), (), ())
};

} // namespace ui::shell
