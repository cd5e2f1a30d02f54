#include "ui/shell/texts/PoliticsLabelClick.h"

#include "framework/Utility.h"
#include "ui/shell/texts/TextPage.h"
#include "widgets/InputRouter.h"

namespace ui::shell {

void PoliticsLabelClick::OnClick() {
    auto* label = textLabel ? textLabel.Get() : Get<widgets::Label>();
    if (!IsActiveAndEnabled() || !label)
        return;
    auto url = label->GetUrlAtPosition(widgets::InputRouter::Get().LastWorldPosition());
    if (url.empty())
        return;
    if (url.find(':') == std::string::npos)
        TextPage::Open(url);
    else
        framework::Utility::OpenLink(url);
}

} // namespace ui::shell
