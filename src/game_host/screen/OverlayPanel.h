#pragma once

#include "widgets/Button.h"
#include "widgets/Label.h"

namespace game_host {

/// One of the panels over a game: a text, maybe a smaller one below it, and up to two buttons that follow however long
/// they are.
class OverlayPanel : public engine::Component {
public:
    engine::Ref<widgets::Label> text;
    engine::Ref<widgets::Label> note; ///< the smaller one
    engine::Ref<widgets::Widget> below, belowToo; ///< buttons, or a bar
    engine::Ref<widgets::Widget> card; ///< the ground of all
    float buttonsOffset = 25; ///< between text and buttons
    float noteOffset = 15; ///< between text and note
    float margin = 45; ///< around them on the card

    bool IsShown() const { return GetObject().IsActive(); }
    void Show(bool on) { GetObject().SetActive(on); }
    void SetCovered(bool on); ///< by a question that comes first: it stays open, unseen
    void SetText(const std::string& shown);
    void SetTextKey(const std::string& key) { text->SetTextKey(key); }
    void SetNote(const widgets::LiveText& shown) { note->SetText(shown); }

    void OnStarted() override; ///< takes the letters that fit this phone
    void OnFrame(float) override; ///< buttons and card follow the text

private:
    void EvenLines(); ///< as narrow as the text can be without another line, so that no word stands alone
    /// Gives the lower edge of what is there.
    static float PlaceBelow(widgets::Widget* part, float textEdge, float offset);

    std::string evened; ///< the text whose lines are even
    int fullWidth = 0;

    BOOST_DESCRIBE_CLASS(OverlayPanel, (Component),
                         (text, note, below, belowToo, card, buttonsOffset, noteOffset, margin), (), ())
};

} // namespace game_host
