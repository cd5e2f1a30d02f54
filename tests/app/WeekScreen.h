#pragma once

#include "engine/core/Culture.h"
#include "engine/scene/World.h"
#include "framework/screens/UIScreen.h"
#include "widgets/Label.h"

namespace sample {

using namespace engine;

/// Shows the days of the week.
class WeekScreen : public framework::UIScreen {
public:
    Ref<Object> list; ///< parent object of the rows
    Ref<Object> row; ///< template for a row

    void OnStarted() override {
        UIScreen::OnStarted();
        for (const std::string& day : Culture::Current().dayNames)
            World::Get().Instantiate(*row, list).Get<widgets::Label>()->text = day;
        Show(framework::ScreenShowAnimationDir::Right);
    }
    void OnDone() { Hide(framework::ScreenShowAnimationDir::Left); }
    void InitFonts(framework::IChangeableFont&) override {}

    BOOST_DESCRIBE_CLASS(WeekScreen, (UIScreen), (list, row, OnDone), (), ())
};

} // namespace sample
