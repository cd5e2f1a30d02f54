#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace widgets {

/// A drop-down list. Shows the selected text. When tapped, opens a list of all texts to choose from.
///
/// The open list is a copy of the template `menu`. In this template, "shade" is a button that closes the list, "frame"
/// is placed below or above this widget, and "frame/list" receives a copy of the template `item` for each text.
class PopupList : public engine::Component, public InputListener {
public:
    std::vector<std::string> items;
    engine::Ref<Label> label; ///< shows the selected item; by default the first label on the object or its descendants
    FontRef font; ///< font of the choices; by default the label's font
    int fontSize = 0; ///< font size of the choices; 0 uses the label's size
    bool isLocalized = false; ///< if true, `items` contains text keys, and the list shows their translations
    int maxVisibleChoices = 7; ///< number of choices that are visible without scrolling
    engine::Color selectedColor = Palette::ColorLink;
    engine::Ref<engine::Object> menu, item; ///< templates; by default "widgets/PopupMenu" and "widgets/PopupItem"
    engine::Event<> onChange;
    engine::Event<> onOpenChange; ///< raised when the list opens or closes

    const std::string& Value() const { return value; }
    void SetValue(const std::string& text) { Change(text, true); }
    void SetValueSilently(const std::string& text) { Change(text, false); }
    void Clear() { items.clear(); }
    void AddItem(const std::string& text) { items.push_back(text); }
    /// Shows a choice in the label. Sets the label's text key if `isLocalized` is true, otherwise its text.
    void ShowChoiceIn(Label& shown, const std::string& choice) const;

    void Show();
    void CloseSelf();
    bool GetIsOpen() const;
    void InvokeOnOpenChange() { onOpenChange.Raise(); }

    static PopupList* CurrentlyOpen(); ///< null if no list is open
    static PopupList* Current(); ///< the list whose onChange is being raised, or null

    void OnCreated() override;
    void OnDisabled() override { CloseSelf(); }
    void OnClick() override;

private:
    void Change(const std::string& text, bool notify);
    void AddChoice(engine::Object& list, size_t index, float rowHeight);
    void PlaceFrame(engine::Object& frame, float height);

    std::string value;
    engine::Ref<engine::Object> dropDown;

    BOOST_DESCRIBE_CLASS(PopupList, (Component),
                         (items, label, font, fontSize, isLocalized, maxVisibleChoices, selectedColor, menu, item,
                          onChange, onOpenChange, Show, CloseSelf),
                         (), (value))
};

using CustomUIPopupList = PopupList;

} // namespace widgets
