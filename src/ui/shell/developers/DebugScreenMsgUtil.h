#pragma once

#include "framework/SingletonBehaviour.h"
#include "ui/shell/developers/DebugMsgView.h"

namespace ui::shell {

/// The scene's texts for developers. Nothing shows them at present; screens hide them when they close.
class DebugScreenMsgUtil : public framework::SingletonBehaviour<DebugScreenMsgUtil> {
public:
    std::vector<engine::Ref<DebugMsgView>> logViews;

    bool ShowMsg(const std::string&, int = 0) { return true; } ///< takes a text and the index of a view; disabled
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
