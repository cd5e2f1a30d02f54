#include "ui/shell/developers/DebugMsgView.h"

#include <numeric>

namespace ui::shell {

void DebugMsgView::ShowLogMsg(const std::string& msg) {
    if (msg.empty() || !msgLabel)
        return;
    if (useMsgBuffer) {
        history.push_back(msg + "\n");
        if (int(history.size()) >= msgBufLen)
            history.pop_front();
        msgLabel->text = std::accumulate(history.begin(), history.end(), std::string());
    } else {
        msgLabel->text = msg;
    }
    GetObject().SetActive(true);
}

void DebugMsgView::Hide() {
    if (msgLabel)
        msgLabel->text = "";
    history.clear();
    GetObject().SetActive(false);
}

} // namespace ui::shell
