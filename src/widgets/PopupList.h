#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace widgets {

/// Shows one of several texts, and all of them to choose from when it is tapped.
///
/// The open list is a copy of `menu`: its "shade" closes it, its "frame" is placed by this widget, and each choice is a
/// copy of `item` in "frame/list".
class PopupList : public engine::Component, public InputListener {
public:
    std::vector<std::string> items;
    engine::Ref<Label> label; ///< shows the value; the object's own unless given
    FontRef font; ///< of the choices; the label's unless given
    int fontSize = 0; ///< the same
    bool isLocalized = false; ///< the items are keys of texts
    int maxVisible = 7; ///< choices that show without scrolling
    engine::Color selectedColor = Palette::ColorVeltra;
    engine::Ref<engine::Object> menu, item; ///< templates; "widgets/PopupMenu" and "widgets/PopupItem" unless given
    engine::Event<> onChange;
    engine::Event<> onOpenChange; ///< it has opened or closed

    const std::string& Value() const { return value; }
    void SetValue(const std::string& text) { Change(text, true); }
    void SetValueSilently(const std::string& text) { Change(text, false); }
    void Clear() { items.clear(); }
    void AddItem(const std::string& text) { items.push_back(text); }
    void ShowIn(Label& shown, const std::string& choice) const; ///< as its text, whether it is a key or not

    void Show();
    void CloseSelf();
    bool GetIsOpen() const;
    void InvokeOnOpenChange() { onOpenChange.Raise(); }

    static PopupList* Open(); ///< the one that is open
    static PopupList* Current(); ///< the one whose change is being told

    void OnCreated() override;
    void OnDisabled() override { CloseSelf(); }
    void OnClick() override;

private:
    void Change(const std::string& text, bool tell);
    void AddChoice(engine::Object& list, size_t index, float rowHeight);
    void PlaceFrame(engine::Object& frame, float height);

    std::string value;
    engine::Ref<engine::Object> dropDown;

    BOOST_DESCRIBE_CLASS(PopupList, (Component),
                         (items, label, font, fontSize, isLocalized, maxVisible, selectedColor, menu, item, onChange,
                          onOpenChange, Show, CloseSelf),
                         (), (value))
};

/// The list's name among the screens.
using CustomUIPopupList = PopupList;

} // namespace widgets
