#pragma once

#include "ui/shell/dialogs/ToggledListLabelItem.h"

namespace ui::shell {

/// Texts below each other to choose from: several, or at most one. Its object stacks them, so it has a Table too.
class ToggledLabelListSelector : public engine::Component {
public:
    engine::Ref<engine::Object> itemTemplate;
    bool isAllowMultiselect = false;

    void InitItems(const std::vector<std::string>& texts); ///< all unselected
    void ClearItems() { InitItems({}); }
    int Count() const { return int(items.size()); }
    int SelectedI() const; ///< the first one; -1 for none
    std::vector<int> SelectedItemsI() const; ///< in the list's order

private:
    void AddItem();
    void OnItemChanged(int index);

    std::vector<engine::Ref<ToggledListLabelItem>> items;

    BOOST_DESCRIBE_CLASS(ToggledLabelListSelector, (Component), (itemTemplate, isAllowMultiselect), (), ())
};

} // namespace ui::shell
