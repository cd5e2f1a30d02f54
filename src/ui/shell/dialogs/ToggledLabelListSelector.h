#pragma once

#include "ui/shell/dialogs/ToggledListSelector.h"

#include <string>

namespace ui::shell {

/// Texts to choose from.
class ToggledLabelListSelector : public ToggledListSelector<std::string> {
    BOOST_DESCRIBE_CLASS(ToggledLabelListSelector, (ToggledListSelector<std::string>), (), (), ())
};

} // namespace ui::shell
