#pragma once

#include "framework/SingletonBehaviour.h"
#include "ui/shell/developers/DebugMsgView.h"

namespace ui::shell {

/// An overlay for debug messages. At present, no code shows messages, but screens call HideAll() when they close.
class DebugScreenMsgUtil : public framework::SingletonBehaviour<DebugScreenMsgUtil> {
public:
    std::vector<engine::Ref<DebugMsgView>> logViews;

    /// Does nothing at present. The parameters are the text and the index of a view.
    bool ShowMsg(const std::string&, int = 0) { return true; }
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
