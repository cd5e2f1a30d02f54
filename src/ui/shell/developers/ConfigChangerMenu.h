#pragma once

#include "ui/shell/developers/ConfigMenuItemUI.h"
#include "widgets/Table.h"

namespace ui::shell {

/// A menu in which developers edit the fields of any struct that is described with Boost.Describe.
class ConfigChangerMenu : public engine::Component {
public:
    engine::Ref<engine::Object> row; ///< template of a row
    engine::Ref<widgets::Table> valuesContainer;

    /// Shows the fields of `data` for editing. `readOnlyItems` are the indices of fields that can't be changed. In
    /// `onAccept` and `onCancel`, call this function only through engine::Post(), because the menu is cleared when they
    /// return.
    template <class T>
    void ShowStruct(T data, std::function<void(const T&)> onAccept, std::function<void()> onCancel = {},
                    const std::vector<int>& readOnlyItems = {}) {
        Hide();
        BuildRows(ConfigChangerUtils::ParseStruct(data, readOnlyItems));
        accept = [this, data, onAccept]() mutable {
            ConfigChangerUtils::WriteDirtyToStruct(data, DirtyItems());
            if (onAccept)
                onAccept(data);
        };
        cancel = std::move(onCancel);
    }
    void Hide();

    // Called by the menu's two buttons.

    void OnAcceptClick() { End(accept); }
    void OnCancelClick() { End(cancel); }

    void OnDisabled() override { Hide(); }

private:
    void BuildRows(const std::vector<ConfigMenuItemModel>& items);
    std::vector<ConfigMenuItemModel> DirtyItems() const;
    void End(std::function<void()> answer);

    std::vector<engine::Ref<ConfigMenuItemUI>> currentItems;
    std::function<void()> accept, cancel;

    BOOST_DESCRIBE_CLASS(ConfigChangerMenu, (Component), (row, valuesContainer, OnAcceptClick, OnCancelClick), (), ())
};

} // namespace ui::shell
