#pragma once

#include "ui/shell/dialogs/ToggledListItemBase.h"
#include "widgets/Label.h"

namespace ui::shell {

/// A selectable row that shows text.
class ToggledListLabelItem : public ToggledListItemBase<widgets::LocalizedText> {
public:
    engine::Ref<widgets::Label> label;

    void SetFontSize(int size) { label->fontSize = size; }

protected:
    void InitData(const widgets::LocalizedText& text) override { label->SetText(text); }

private:
    BOOST_DESCRIBE_CLASS(ToggledListLabelItem, (ToggledListItemBase<widgets::LocalizedText>), (label), (), ())
};

} // namespace ui::shell
