#pragma once

#include "ui/shell/dialogs/ToggledListLabelItem.h"
#include "ui/shell/dialogs/ToggledListSelector.h"

#include <string>

namespace ui::shell {

/// Texts to choose from.
class ToggledLabelListSelector : public ToggledListSelector<std::string> {
public:
    void SetFontSize(int size) {
        UpdateItems<ToggledListLabelItem>([size](ToggledListLabelItem& item) { item.SetFontSize(size); });
    }

private:
    BOOST_DESCRIBE_CLASS(ToggledLabelListSelector, (ToggledListSelector<std::string>), (), (), ())
};

} // namespace ui::shell
