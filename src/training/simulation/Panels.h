#pragma once

#include "engine/core/EnumNames.h"
#include "training/DeviceManager.h"
#include "widgets/Button.h"
#include "widgets/PopupList.h"
#include "widgets/UiRoot.h"

namespace training::simulation {

/// Returns the sensor simulator, even if there is no DeviceManager yet.
devices::DeviceSimulator& Simulator();

/// Anchors the panel's widget to the root of its UI. Each edge has a relative position, from 0 to 1, and an offset.
void AnchorToRoot(engine::Component& panel, widgets::EdgeAnchor left, widgets::EdgeAnchor bottom,
                  widgets::EdgeAnchor right, widgets::EdgeAnchor top);

/// Calls the panel's member function `method` on each click. Does nothing if the button is null.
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

/// Fills the list and selects the item `chosen`, without raising an event.
void Fill(const engine::Ref<widgets::PopupList>& list, const std::vector<std::string>& items,
          const std::string& chosen);

} // namespace training::simulation
