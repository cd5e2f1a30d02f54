#include "ui/shell/calibration/EegTestScrollViewEntry.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/Format.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

void EegTestScrollViewEntry::Init(const EegTestScrollViewEntryModel& shown) {
    model = shown;
    const std::string key = cloud::ContentDataManager::GetEegDataTitleFormatKey(int(model.type));
    nameLabel->SetText([key, text = model.labelText] { return engine::Format(GetString(key), text); });
}

} // namespace ui::shell
