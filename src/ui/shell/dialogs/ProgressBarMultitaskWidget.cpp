#include "ui/shell/dialogs/ProgressBarMultitaskWidget.h"

#include "engine/core/Format.h"
#include "ui/shell/texts/ByteSizeText.h"

#include <cmath>

namespace ui::shell {

void ProgressBarMultitaskWidget::InitProgress(const std::vector<int64_t>& partFileSizes,
                                              const std::vector<std::string>& partFileNames,
                                              int64_t totalTargetSizeForDownloadFromNetwork, bool isShowProgressSize) {
    SetProgress(0);
    showsSizes = isShowProgressSize;
    totalSize = totalTargetSizeForDownloadFromNetwork;
    parts.clear();
    for (size_t i = 0; i < partFileNames.size() && i < partFileSizes.size(); ++i) {
        const int64_t size = partFileSizes[i];
        const float weight = totalSize > 0 ? float(size * 100) / float(totalSize) : 0;
        parts[partFileNames[i]] = {size, weight, 0};
    }
}

void ProgressBarMultitaskWidget::OnProgressSecond(const std::string& partName, float progress) {
    const auto part = parts.find(partName);
    if (part == parts.end())
        return;
    part->second.progress = progress;
    float fraction = 0;
    for (const auto& [name, each] : parts)
        fraction += each.weight * each.progress / 100;
    SetProgress(fraction);
    if (showsSizes)
        progressBarLabel->text += DownloadedSizeText();
}

std::string ProgressBarMultitaskWidget::DownloadedSizeText() const {
    double downloaded = 0;
    for (const auto& [name, part] : parts)
        downloaded += double(part.progress) * double(part.size);
    const auto [amount, unit] = ByteSizeText(std::llround(downloaded));
    const auto [total, totalUnit] = ByteSizeText(totalSize);
    return engine::Format("   {0} {1} {2} {3} {4} ", amount, unit, GetString("size_of"), total, totalUnit);
}

void ProgressBarMultitaskWidget::SetProgress(float progress) {
    const float shown = engine::Clamp01(progress);
    progressBar->SetValue(shown);
    progressBarLabel->text = engine::Format("{0} % ", int(shown * 100));
}

} // namespace ui::shell
