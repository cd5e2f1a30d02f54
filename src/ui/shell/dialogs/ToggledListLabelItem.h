#pragma once

#include "widgets/Label.h"

namespace ui::shell {

/// A row that is on or off, and tells its list.
class ToggledListLabelItem : public engine::Component {
public:
    engine::Ref<widgets::Label> label;
    engine::Ref<widgets::Widget> selectedTex;
    engine::Ref<widgets::Widget> unselectedTex; ///< may be missing
    engine::Event<int> OnChanged; ///< its place in the list

    void Init(const std::string& text, int index);
    bool IsSelected() const { return isSelected; }
    void SetSelected(bool selected, bool withEvent = true);
    void OnToggleClick() { SetSelected(!isSelected); }

private:
    bool isSelected = false;
    int index = 0;

    BOOST_DESCRIBE_CLASS(ToggledListLabelItem, (Component), (label, selectedTex, unselectedTex, OnToggleClick), (), ())
};

} // namespace ui::shell
