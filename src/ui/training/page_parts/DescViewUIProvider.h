#pragma once

#include "widgets/Label.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::training {

/// Shows a long description. Only its beginning is visible until the user taps it.
class DescViewUIProvider : public engine::Component {
public:
    /// Length of the preview in UTF-16 code units. Slightly longer texts are shown completely.
    int previewMaxChar = 200;

    /// Returns how many UTF-16 code units of a text to show in its preview. This may be more than `previewMax`.
    /// `isLong` is true if the text is longer than previewMaxChar, and `length` is the length of the whole text. The
    /// default is `previewMax` if `isLong` is true, otherwise `length`.
    using PreviewLengthFunction = std::function<int(bool isLong, int previewMax, int length)>;

    static std::string AddColorTag(const std::string& description);
    std::string PreviewText(const std::string& fullText, const std::string& more,
                            const PreviewLengthFunction& overrideTextSizeFunc = {}) const;

    engine::Event<bool> OnExpandTextChanged;

    /// Shows a description. If the same description was visible before, it stays expanded or collapsed.
    void PreShow(const std::string& descKey, const std::string& moreKey,
                 const PreviewLengthFunction& overrideTextSizeFunc = {});
    void ResetExpandText() { SetExpanded(false); }
    /// Expands or collapses the text when the user taps it.
    void OnExpandText() { SetExpanded(!isMethodDescriptionTextExpand); }
    bool IsTextExpanded() const { return isMethodDescriptionTextExpand; }

private:
    void SetExpanded(bool on);

    // Set in the scene file.

    engine::Ref<widgets::Label> fullDescriptionLabel;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> contentTable; ///< table that contains fullDescriptionLabel

    std::string shownTextKey, descriptionFullText, descriptionPreviewText;
    bool isMethodDescriptionTextExpand = false;

    BOOST_DESCRIBE_CLASS(DescViewUIProvider, (Component), (previewMaxChar, OnExpandTextChanged, OnExpandText), (),
                         (fullDescriptionLabel, uiScrollView, contentTable))
};

} // namespace ui::training
