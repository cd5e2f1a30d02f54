#pragma once

#include "engine/core/EnumNames.h"
#include "training/DeviceManager.h"
#include "widgets/Button.h"
#include "widgets/PopupList.h"
#include "widgets/UiRoot.h"

namespace training::simulation {

/// Steers the simulated sensors, whether or not the session's management is there yet.
devices::DeviceSimulator& Simulator();

/// Ties a panel's own widget to the screen that it stands on, by a point of that (0..1) and a distance for each side.
void AnchorToRoot(engine::Component& panel, widgets::Side left, widgets::Side bottom, widgets::Side right,
                  widgets::Side top);

/// Calls the method at each click; a panel may lack the button.
template <class Panel>
void OnClick(const engine::Ref<widgets::Button>& button, Panel* panel, void (Panel::*method)()) {
    if (button)
        button->onClick.Add({panel, method});
}

inline void Show(const engine::Ref<widgets::Button>& button, bool on) {
    if (button)
        button->GetObject().SetActive(on);
}

inline std::string TextOf(const engine::Ref<widgets::Label>& label) {
    return label ? label->text : std::string();
}

inline void SetText(const engine::Ref<widgets::Label>& label, const std::string& text) {
    if (label)
        label->text = text;
}

/// The names of all values, with the first one chosen. Nobody is told.
void Fill(const engine::Ref<widgets::PopupList>& list, const std::vector<std::string>& items,
          const std::string& chosen);

} // namespace training::simulation
