#pragma once

#include "widgets/Label.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::training {

/// A long description, of which only the beginning shows until somebody taps it.
class DescViewUIProvider : public engine::Component {
public:
    int previewMaxChar = 200; ///< in UTF-16 units; texts that are little longer are shown whole

    /// How many UTF-16 units of the text the preview keeps: asked with whether it is a long one, the preview's usual
    /// length, and the text's.
    using PreviewLength = std::function<int(bool isLong, int previewMax, int length)>;

    static std::string FullText(const std::string& description); ///< in the colour of texts
    std::string PreviewText(const std::string& fullText, const std::string& more,
                            const PreviewLength& overrideTextSizeFunc = {}) const;

    engine::Event<bool> OnExpandTextChanged;

    /// The same description again stays as long as it was.
    void PreShow(const std::string& descKey, const std::string& moreKey,
                 const PreviewLength& overrideTextSizeFunc = {});
    void ResetExpandText() { Expand(false); }
    void OnExpandText() { Expand(!isMethodDescriptionTextExpand); } ///< from one to the other: for taps
    bool IsTextExpanded() const { return isMethodDescriptionTextExpand; }

private:
    void Expand(bool on);

    // Set by the scene.

    engine::Ref<widgets::Label> fullDescriptionLabel;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> contentTable; ///< stacks what the description is among

    std::string shownKey, descriptionFullText, descriptionPreviewText;
    bool isMethodDescriptionTextExpand = false;

    BOOST_DESCRIBE_CLASS(DescViewUIProvider, (Component), (previewMaxChar, OnExpandTextChanged, OnExpandText), (),
                         (fullDescriptionLabel, uiScrollView, contentTable))
};

} // namespace ui::training
