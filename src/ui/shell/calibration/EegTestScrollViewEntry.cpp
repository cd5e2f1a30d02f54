#include "ui/shell/calibration/EegTestScrollViewEntry.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/Format.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

void EegTestScrollViewEntry::Init(const EegTestScrollViewEntryModel& shown) {
    model = shown;
    const std::string key = cloud::ContentDataManager::GetEegDataTitleFormatKey(int(model.type));
    nameLabel->text = engine::Format(GetString(key), model.labelText);
}

} // namespace ui::shell
