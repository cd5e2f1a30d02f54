#include "ui/shell/header/NotchHeaderHelper.h"

#include "engine/host/Phone.h"
#include "widgets/UiRoot.h"

#include <cmath>

namespace ui::shell {

void NotchHeaderHelper::Setup() {
    auto& phone = engine::Phone::Get();
    const float covered = float(phone.ScreenSize().y) - phone.SafeArea().max.y;
    const int height = int(std::ceil(covered * widgets::UiRoot::UnitsPerPixel()));
    auto* widget = Get<widgets::Widget>();
    if (widget && widget->Height() != std::max(height, widget->MinHeight()))
        widget->SetHeight(height);
}

} // namespace ui::shell
