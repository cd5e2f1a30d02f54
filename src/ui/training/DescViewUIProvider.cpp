#include "ui/training/DescViewUIProvider.h"

#include "engine/core/Format.h"
#include "engine/core/Text.h"
#include "startup/ApplicationInstance.h"
#include "ui/shell/Texts.h"
#include "ui/training/TableHeight.h"

namespace ui::training {

void DescViewUIProvider::PreShow(const std::string& descKey, const std::string& moreKey,
                                 const PreviewLength& overrideTextSizeFunc) {
    constexpr const char* TextColor = "5F6166";
    descriptionFullText = engine::Format("[c][{0}]{1}[-]", TextColor, shell::GetString(descKey));
    const int previewMax = startup::ApplicationInstance::GetLocalizedDescriptionPreviewMaxChar(previewMaxChar);
    const int length = int(engine::Utf16Length(descriptionFullText));
    const bool isLong = length > previewMaxChar;
    int shown = isLong ? previewMax : length;
    if (overrideTextSizeFunc)
        shown = overrideTextSizeFunc(isLong, previewMax, length);
    descriptionPreviewText =
        engine::Format("{0}...[-][/c] {1}", engine::Utf16Prefix(descriptionFullText, size_t(std::max(shown, 0))),
                       shell::GetString(moreKey));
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
