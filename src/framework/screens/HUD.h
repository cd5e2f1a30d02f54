#pragma once

#include "framework/screens/UIFontSetter.h"

#include <vector>

namespace framework {

class UIScreen;

/// The main display: holds the screens and keeps them all as large as the one that shows. Starts after everything else.
class HUD : public engine::Component {
public:
    /// The one in the scenes, or none.
    static HUD* Find();

    IChangeableFont* CommonFont() const { return fontSetter; }
    void UpdateScreensRootWidget(glm::vec2 size);

    bool StartsLast() const override { return true; }

protected:
    HUD() = default;

    engine::Ref<UIFontSetter> fontSetter;
    std::vector<engine::Ref<UIScreen>> hudScreens; ///< filled by the derived display when it starts

private:
    glm::vec2 previousWidgetSize{0};

    BOOST_DESCRIBE_CLASS(HUD, (Component), (), (fontSetter), ())
};

} // namespace framework
