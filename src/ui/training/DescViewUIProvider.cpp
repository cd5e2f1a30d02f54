#include "ui/training/DescViewUIProvider.h"

#include "engine/core/Format.h"
#include "engine/core/Text.h"
#include "startup/ApplicationInstance.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/TableHeight.h"

namespace ui::training {

std::string DescViewUIProvider::FullText(const std::string& description) {
    constexpr const char* TextColor = "5F6166";
    return engine::Format("[c][{0}]{1}[-]", TextColor, description);
}

std::string DescViewUIProvider::PreviewText(const std::string& fullText, const std::string& more,
                                            const PreviewLength& overrideTextSizeFunc) const {
    const int previewMax = startup::ApplicationInstance::GetLocalizedDescriptionPreviewMaxChar(previewMaxChar);
    const int length = int(engine::Utf16Length(fullText));
    const bool isLong = length > previewMaxChar;
    int shown = isLong ? previewMax : length;
    if (overrideTextSizeFunc)
        shown = overrideTextSizeFunc(isLong, previewMax, length);
    return engine::Format("{0}...[-][/c] {1}", engine::Utf16Prefix(fullText, size_t(std::max(shown, 0))), more);
}

void DescViewUIProvider::PreShow(const std::string& descKey, const std::string& moreKey,
                                 const PreviewLength& overrideTextSizeFunc) {
    descriptionFullText = FullText(shell::GetString(descKey));
    descriptionPreviewText = PreviewText(descriptionFullText, shell::GetString(moreKey), overrideTextSizeFunc);
    ResetExpandText();
}

void DescViewUIProvider::ResetExpandText() {
    isMethodDescriptionTextExpand = true;
    OnExpandText();
}

void DescViewUIProvider::OnExpandText() {
    isMethodDescriptionTextExpand = !isMethodDescriptionTextExpand;
    const bool isShort = engine::Utf16Length(descriptionFullText) < size_t(previewMaxChar);
    fullDescriptionLabel->text =
        isMethodDescriptionTextExpand || isShort ? descriptionFullText : descriptionPreviewText;
    TableHeight::RepositionAll(*contentTable);
    uiScrollView->UpdatePosition();
    OnExpandTextChanged.Raise(isMethodDescriptionTextExpand);
}

} // namespace ui::training
