#pragma once

#include "ui/shell/dialogs/ToggledListLabelItem.h"
#include "ui/shell/dialogs/ToggledListSelector.h"

namespace ui::shell {

/// A list of texts from which the user selects one or, if `isAllowMultiselect` is true, several.
class ToggledLabelListSelector : public ToggledListSelector<widgets::LocalizedText> {
public:
    void SetFontSize(int size) {
        UpdateItems<ToggledListLabelItem>([size](ToggledListLabelItem& item) { item.SetFontSize(size); });
    }

private:
    BOOST_DESCRIBE_CLASS(ToggledLabelListSelector, (ToggledListSelector<widgets::LocalizedText>), (), (), ())
};

} // namespace ui::shell
