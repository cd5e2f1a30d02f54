#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"

namespace ui::shell {

void DevicePreparationViewBase::SwitchTo(Step step) {
    if (shown == step)
        return;
    shown = step;
    const std::map<Step, std::string> texts = {{Step::PutOn, putOnTextKey},
                                               {Step::RadioOff, "text_bluetooth_off"},
                                               {Step::Disconnected, "title_search_dev_on"},
                                               {Step::NoContact, noContactTextKey},
                                               {Step::Contact, "txt_electrode_attached"}};
    const auto text = texts.find(step);
    statusLabel->GetObject().SetActive(text != texts.end());
    if (text != texts.end())
        statusLabel->SetTextKey(text->second);
    startButton->SetActive(step == Step::Done);
    OnStep(step);
}

} // namespace ui::shell
