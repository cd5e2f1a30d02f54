#pragma once

#include "engine/scene/Object.h"
#include "widgets/InputField.h"

#include <optional>

namespace ui::shell {

/// A dialog in which developers select the content release that the application uses after its next start.
class ContentReleaseSelector : public engine::Component {
public:
    engine::Ref<engine::Object> dialogGO; ///< visible once the list of releases is loaded
    engine::Ref<widgets::Label> releasesLabel;
    engine::Ref<widgets::InputField> inputField;

    void Show();
    void Hide();

    // Called by the dialog's input field and buttons. OnApplyClick() and OnRestoreDefaultClick() delete the locally
    // saved data and quit the application.

    void OnInputEndClick() { Select(inputField->Value()); }
    void OnApplyClick();
    void OnRestoreDefaultClick() { WriteCfgAndQuit(""); }

private:
    using Releases = std::optional<std::vector<std::string>>;

    void OnReleases(const Releases& names);
    void Select(const std::string& value);
    void RenderList();
    static void WriteCfgAndQuit(const std::string& release);

    static inline Releases contentReleases; ///< nullopt until the list is loaded
    std::string selectedVersion;

    BOOST_DESCRIBE_CLASS(ContentReleaseSelector, (Component),
                         (dialogGO, releasesLabel, inputField, Show, Hide, OnInputEndClick, OnApplyClick,
                          OnRestoreDefaultClick),
                         (), ())
};

} // namespace ui::shell
