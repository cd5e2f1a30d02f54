#include "ui/shell/texts/PoliticsLabelClick.h"

#include "framework/Utility.h"
#include "ui/shell/texts/TextPage.h"
#include "widgets/InputRouter.h"

namespace ui::shell {

void PoliticsLabelClick::OnClick() {
    auto* label = textLabel ? textLabel.Get() : Get<widgets::Label>();
    if (!IsActiveAndEnabled() || !label)
        return;
    auto address = label->GetUrlAtPosition(widgets::InputRouter::Get().LastWorldPosition());
    if (address.empty())
        return;
    if (address.find(':') == std::string::npos)
        TextPage::Open(address);
    else
        framework::Utility::OpenLink(address);
}

} // namespace ui::shell
