#pragma once

#include "widgets/Widget.h"

namespace ui::shell {

/// A selectable row that shows an item of type T.
template <class T>
class ToggledListItemBase : public engine::Component {
public:
    engine::Ref<widgets::Widget> selectedTex;
    engine::Ref<widgets::Widget> unselectedTex; ///< may be null
    engine::Event<int> OnChanged; ///< raised with the row's index in the list

    void Init(const T& data, int place) {
        InitData(data);
        index = place;
        SetSelected(false);
    }
    bool IsSelected() const { return isSelected; }
    void SetSelected(bool selected, bool withEvent = true) {
        isSelected = selected;
        selectedTex->GetObject().SetActive(selected);
        if (unselectedTex)
            unselectedTex->GetObject().SetActive(!selected);
        UpdateDataSelection();
        if (withEvent)
            OnChanged(index);
    }
    /// Sets the colour of the row while it is selected.
    void SetToggleColor(engine::Color color) { selectedTex->color = color; }
    void OnToggleClick() { SetSelected(!isSelected); }

protected:
    virtual void InitData(const T& data) = 0;
    virtual void UpdateDataSelection() {}

private:
    bool isSelected = false;
    int index = 0;

    BOOST_DESCRIBE_CLASS(ToggledListItemBase, (engine::Component), (selectedTex, unselectedTex, OnToggleClick), (), ())
};

} // namespace ui::shell
