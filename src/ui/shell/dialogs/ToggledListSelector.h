#pragma once

#include "engine/scene/World.h"
#include "ui/shell/dialogs/ToggledListItemBase.h"
#include "widgets/Table.h"

namespace ui::shell {

/// A list of rows from which the user selects one or, with `isAllowMultiselect`, several. Requires a Table on the same
/// object to arrange the rows.
template <class T>
class ToggledListSelector : public engine::Component {
public:
    using Item = ToggledListItemBase<T>;

    engine::Ref<engine::Object> itemTemplate; ///< template of a row; needs a ToggledListItemBase<T>
    bool isAllowMultiselect = false;

    void InitItems(const std::vector<T>& datas); ///< creates a row for each item; no row is selected
    void ClearItems() { InitItems({}); }
    int Count() const { return int(items.size()); }
    int SelectedI() const; ///< index of the first selected row, or -1
    std::vector<int> SelectedItemsI() const; ///< indices of the selected rows, in ascending order
    Item* SelectedItem() const { return SelectedI() < 0 ? nullptr : items[size_t(SelectedI())].Get(); }
    std::vector<Item*> SelectedItems() const;
    void Select(const std::vector<int>& indices);
    void SetItemsColor(engine::Color color) { ///< sets the colour of selected rows
        UpdateItems<Item>([color](Item& item) { item.SetToggleColor(color); });
    }

protected:
    /// Calls `visit` with each row of type TItem.
    template <class TItem, class Visit>
    void UpdateItems(Visit visit) {
        for (auto& item : items)
            if (auto* fitting = dynamic_cast<TItem*>(item.Get()))
                visit(*fitting);
    }

private:
    void AddItem();
    void OnItemChanged(int index);

    std::vector<engine::Ref<Item>> items;

    BOOST_DESCRIBE_CLASS(ToggledListSelector, (engine::Component), (itemTemplate, isAllowMultiselect), (), ())
};

template <class T>
void ToggledListSelector<T>::InitItems(const std::vector<T>& datas) {
    while (items.size() > datas.size()) {
        items.back()->GetObject().Destroy();
        items.pop_back();
    }
    while (items.size() < datas.size())
        AddItem();
    for (size_t i = 0; i < datas.size(); ++i)
        items[i]->Init(datas[i], int(i));
    if (auto* table = this->template Get<widgets::Table>())
        table->Reposition();
}

template <class T>
void ToggledListSelector<T>::AddItem() {
    auto& object = engine::World::Get().Instantiate(*itemTemplate, &this->GetObject());
    object.SetName(std::to_string(items.size()));
    items.push_back(object.template Get<Item>());
    items.back()->OnChanged.Add({this, &ToggledListSelector::OnItemChanged});
}

template <class T>
void ToggledListSelector<T>::OnItemChanged(int index) {
    if (isAllowMultiselect)
        return;
    for (int i = 0; i < Count(); ++i)
        if (i != index)
            items[size_t(i)]->SetSelected(false, false);
}

template <class T>
void ToggledListSelector<T>::Select(const std::vector<int>& indices) {
    for (int index : indices)
        items.at(size_t(index))->SetSelected(true);
}

template <class T>
int ToggledListSelector<T>::SelectedI() const {
    auto selected = SelectedItemsI();
    return selected.empty() ? -1 : selected.front();
}

template <class T>
std::vector<ToggledListItemBase<T>*> ToggledListSelector<T>::SelectedItems() const {
    std::vector<Item*> selected;
    for (int i : SelectedItemsI())
        selected.push_back(items[size_t(i)]);
    return selected;
}

template <class T>
std::vector<int> ToggledListSelector<T>::SelectedItemsI() const {
    std::vector<int> selected;
    for (int i = 0; i < Count(); ++i)
        if (items[size_t(i)]->IsSelected())
            selected.push_back(i);
    return selected;
}

} // namespace ui::shell
