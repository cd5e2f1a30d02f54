#pragma once

#include "ui/shell/dialogs/ToggledListItemBase.h"
#include "widgets/Label.h"

namespace ui::shell {

/// A text that is chosen or not.
class ToggledListLabelItem : public ToggledListItemBase<std::string> {
public:
    engine::Ref<widgets::Label> label;

    void SetFontSize(int size) { label->fontSize = size; }

protected:
    void InitData(const std::string& text) override { label->text = text; }

private:
    BOOST_DESCRIBE_CLASS(ToggledListLabelItem, (ToggledListItemBase<std::string>), (label), (), ())
};

} // namespace ui::shell
