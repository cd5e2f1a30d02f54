#include "ui/training/page_parts/DescViewUIProvider.h"

#include "engine/core/Format.h"
#include "engine/core/Text.h"
#include "framework/ApplicationConstants.h"
#include "startup/ApplicationInstance.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/page_parts/TableHeight.h"

namespace ui::training {

using framework::ApplicationConstants;

std::string DescViewUIProvider::AddColorTag(const std::string& description) {
    constexpr const char* TextColor = "5F6166";
    return engine::Format(ApplicationConstants::DESC_FORMAT, TextColor, description);
}

/// Returns at most the first `length` UTF-16 code units of a text. Cuts the text after a whole word, so that an
/// ellipsis can follow.
static std::string CutAfterWord(const std::string& text, size_t length) {
    std::string cut = engine::Utf16Prefix(text, length);
    if (cut.size() == text.size() || cut.find(' ') == cut.npos)
        return cut;
    cut.erase(cut.rfind(' '));
    for (const std::string_view tail : {"—", "\u00A0"})
        if (cut.ends_with(tail))
            cut.erase(cut.size() - tail.size());
    return cut.substr(0, cut.find_last_not_of(" .,:;") + 1);
}

std::string DescViewUIProvider::PreviewText(const std::string& fullText, const std::string& more,
                                            const PreviewLengthFunction& overrideTextSizeFunc) const {
    const int previewMax = startup::ApplicationInstance::GetLocalizedDescriptionPreviewMaxChar(previewMaxChar);
    const int length = int(engine::Utf16Length(fullText));
    const bool isLong = length > previewMaxChar;
    int shown = isLong ? previewMax : length;
    if (overrideTextSizeFunc)
        shown = overrideTextSizeFunc(isLong, previewMax, length);
    return engine::Format(ApplicationConstants::DESC_READ_MORE_FORMAT,
                          CutAfterWord(fullText, size_t(std::max(shown, 0))), more);
}

void DescViewUIProvider::PreShow(const std::string& descKey, const std::string& moreKey,
                                 const PreviewLengthFunction& overrideTextSizeFunc) {
    descriptionFullText = AddColorTag(shell::GetString(descKey));
    descriptionPreviewText = PreviewText(descriptionFullText, shell::GetString(moreKey), overrideTextSizeFunc);
    SetExpanded(isMethodDescriptionTextExpand && shownTextKey == descKey);
    shownTextKey = descKey;
}

void DescViewUIProvider::SetExpanded(bool on) {
    constexpr int worthATap = 100; ///< a text is collapsed only if that hides at least this many UTF-16 code units
    isMethodDescriptionTextExpand = on;
    const bool isShort = engine::Utf16Length(descriptionFullText) < size_t(previewMaxChar + worthATap);
    fullDescriptionLabel->text =
        isMethodDescriptionTextExpand || isShort ? descriptionFullText : descriptionPreviewText;
    TableHeight::RepositionAll(*contentTable);
    uiScrollView->UpdatePosition();
    OnExpandTextChanged.Raise(isMethodDescriptionTextExpand);
}

} // namespace ui::training
