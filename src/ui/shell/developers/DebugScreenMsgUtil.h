#pragma once

#include "framework/SingletonBehaviour.h"
#include "ui/shell/developers/DebugMsgView.h"

namespace ui::shell {

/// Texts for developers on top of the screen. Currently, nothing shows them; screens hide them when they close.
class DebugScreenMsgUtil : public framework::SingletonBehaviour<DebugScreenMsgUtil> {
public:
    std::vector<engine::Ref<DebugMsgView>> logViews;

    bool ShowMsg(const std::string&, int = 0) { return true; } ///< disabled; parameters: text, index of a view
    void HideAll() {
        for (const auto& view : logViews)
            if (view)
                view->Hide();
    }

    void OnStarted() override { HideAll(); }

private:
    BOOST_DESCRIBE_CLASS(DebugScreenMsgUtil, (Component), (logViews), (), ())
};

} // namespace ui::shell
