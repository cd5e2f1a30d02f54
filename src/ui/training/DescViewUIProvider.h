#pragma once

#include "widgets/Label.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::training {

/// A long description that shows only its beginning until the user taps it.
class DescViewUIProvider : public engine::Component {
public:
    int previewMaxChar = 200; ///< UTF-16 units; slightly longer texts are shown whole

    /// Returns how many UTF-16 units of a text the preview shows. Gets whether the text is long, the usual length of a
    /// preview, and the text's length.
    using PreviewLength = std::function<int(bool isLong, int previewMax, int length)>;

    static std::string FullText(const std::string& description); ///< adds the text colour
    std::string PreviewText(const std::string& fullText, const std::string& more,
                            const PreviewLength& overrideTextSizeFunc = {}) const;

    engine::Event<bool> OnExpandTextChanged;

    /// Shows a description. If it is the one shown before, it stays expanded or collapsed.
    void PreShow(const std::string& descKey, const std::string& moreKey,
                 const PreviewLength& overrideTextSizeFunc = {});
    void ResetExpandText() { Expand(false); }
    void OnExpandText() { Expand(!isMethodDescriptionTextExpand); } ///< toggles; handles taps
    bool IsTextExpanded() const { return isMethodDescriptionTextExpand; }

private:
    void Expand(bool on);

    // Set by the scene.

    engine::Ref<widgets::Label> fullDescriptionLabel;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> contentTable; ///< contains the description

    std::string shownKey, descriptionFullText, descriptionPreviewText;
    bool isMethodDescriptionTextExpand = false;

    BOOST_DESCRIBE_CLASS(DescViewUIProvider, (Component), (previewMaxChar, OnExpandTextChanged, OnExpandText), (),
                         (fullDescriptionLabel, uiScrollView, contentTable))
};

} // namespace ui::training
