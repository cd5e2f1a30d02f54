#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"

namespace game_host {

/// A panel over a game: a text, an optional note below it, and up to two buttons. Their positions adapt to the length
/// of the texts.
class OverlayPanel : public engine::Component {
public:
    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> note; ///< smaller text, may be null
    engine::Ref<widgets::Widget> firstControl, secondControl; ///< buttons or a progress bar below the text
    engine::Ref<widgets::Widget> card; ///< background of the whole panel, may be null

    bool IsShown() const { return GetObject().IsActive(); }
    void Show(bool on) { GetObject().SetActive(on); }
    void SetCovered(bool on); ///< hides the panel while a more important one is visible, but doesn't close it
    void SetText(const std::string& shown);
    void SetTextKey(const std::string& key) { text->SetTextKey(key); }
    void SetNote(const widgets::LocalizedText& shown) { note->SetText(shown); }

    void OnEnabled() override;
    void OnFrame(float) override { Arrange(); }

private:
    void SetFontSizes(); ///< according to the display's resolution
    void Arrange(); ///< moves the note and the buttons below the text, and resizes the background
    /// Makes the text as narrow as possible without adding a line.
    void BalanceLines();
    /// Places `widget` below `textEdge` and returns its lower edge. Returns `textEdge` if `widget` is null or inactive.
    static float PlaceBelow(widgets::Widget* widget, float textEdge, float offset);

    std::string balancedText;
    int maxTextWidth = 0;

    BOOST_DESCRIBE_CLASS(OverlayPanel, (Component), (text, note, firstControl, secondControl, card), (), ())
};

} // namespace game_host
