#pragma once

#include "framework/screens/UIFontSetter.h"

#include <vector>

namespace framework {

class UIScreen;

/// Manages the application's screens. If the size of the visible screen changes, resizes all other screens too.
class HUD : public engine::Component {
public:
    /// Returns the HUD in the loaded scenes, or null.
    static HUD* Find();

    IChangeableFont* CommonFont() const { return fontSetter; }
    void UpdateScreensRootWidget(glm::vec2 size);

    bool StartsLast() const override { return true; }

protected:
    HUD() = default;

    engine::Ref<UIFontSetter> fontSetter;
    std::vector<engine::Ref<UIScreen>> hudScreens; ///< filled by the derived class when it starts

private:
    glm::vec2 previousWidgetSize{0};

    BOOST_DESCRIBE_CLASS(HUD, (Component), (), (fontSetter), ())
};

} // namespace framework
