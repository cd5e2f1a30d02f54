#pragma once

#include "ui/shell/developers/ConfigMenuItemModel.h"
#include "widgets/InputField.h"

namespace ui::shell {

/// A row of ConfigChangerMenu: the name of a field, and an input for its value.
class ConfigMenuItemUI : public engine::Component {
public:
    engine::Ref<widgets::Label> nameLabel;
    engine::Ref<widgets::InputField> valueInput;

    void Init(ConfigMenuItemModel shown);
    const ConfigMenuItemModel& GetItemModel() const { return model; }

    void OnFrame(float seconds) override;

private:
    void OnEndEdit();

    ConfigMenuItemModel model;
    bool isBeingEdited = false;

    BOOST_DESCRIBE_CLASS(ConfigMenuItemUI, (Component), (nameLabel, valueInput), (), ())
};

} // namespace ui::shell
