#pragma once

#include "widgets/InputListener.h"
#include "widgets/Label.h"

namespace ui::shell {

/// Opens the links of a text with a tap: an address, or the name of a `TextPage`. While it is switched off, they are
/// only text.
class PoliticsLabelClick : public engine::Component, public widgets::InputListener {
public:
    engine::Ref<widgets::Label> textLabel; ///< the object's own unless given

    void OnClick() override;

private:
    BOOST_DESCRIBE_CLASS(PoliticsLabelClick, (Component), (textLabel), (), ())
};

} // namespace ui::shell
