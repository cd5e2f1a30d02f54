#pragma once

#include "engine/scene/Component.h"
#include "widgets/InputListener.h"
#include "widgets/Label.h"
#include "widgets/Palette.h"

namespace widgets {

enum class InputType { Standard, Password };
BOOST_DESCRIBE_ENUM(InputType, Standard, Password)

enum class Validation { None, Integer, Float, Alphanumeric, Name, Email };
BOOST_DESCRIBE_ENUM(Validation, None, Integer, Float, Alphanumeric, Name, Email)

/// A single-line text field.
class InputField : public engine::Component, public InputListener {
public:
    engine::Ref<Label> label; ///< shows the text; by default the first label on the object or its descendants
    engine::Ref<engine::Object> mark; ///< shown while the field is selected
    std::string defaultText; ///< placeholder, shown while the field is empty and not selected
    std::string defaultTextKey; ///< text key of the placeholder, used instead of `defaultText`
    int characterLimit = 0; ///< maximum length in UTF-16 code units; 0 for no limit
    InputType inputType = InputType::Standard;
    Validation validation = Validation::None; ///< determines which characters can be typed
    engine::Color textColor = Palette::ColorLabelGray;
    engine::Color placeholderColor = Palette::ColorCaption;
    engine::Color caretColor = Palette::ColorVeltra;
    engine::Color selectionColor{1, 0.439216f, 0.062745f, 0.25f};
    engine::Event<> onChange;
    engine::Event<> onSubmit; ///< raised when Enter is pressed
    engine::Event<> onCancel; ///< raised when the back key is pressed, which also restores the previous text

    const std::string& Value() const { return value; }
    void SetValue(const std::string& text) { Change(text, true); }
    void SetValueSilently(const std::string& text) { Change(text, false); }

    void Select();
    void Deselect();
    bool IsSelected() const { return isSelected; }
    void UpdateLabel(); ///< call after changing the field's colours or placeholder

    void OnCreated() override;
    void OnStarted() override { UpdateLabel(); }
    void OnDisabled() override { Deselect(); }
    void OnFrame(float seconds) override;

    void OnPress(bool down) override;
    void OnClick() override { SelectAtPress(); }
    void OnDoubleClick() override { OnKey(Key::SelectAll, false); }
    void OnSelect(bool on) override;
    bool WantsDrag(glm::vec2 direction) const override;
    void OnDragStart() override { SelectAtPress(); }
    void OnDrag(glm::vec3 from, glm::vec3 to) override;
    bool OnKey(Key key, bool shift) override;
    void OnText(const std::string& typed) override { Insert(typed); }

private:
    class CaretOverlay;

    void Change(const std::string& text, bool notify);
    void Insert(const std::string& typed); ///< inserts text in place of the selected text
    bool Allows(char16_t character, const std::u16string& text, size_t index) const;
    void Erase(int from, int to);
    bool HandleClipboardKey(Key key);
    void SelectNextField(bool backwards);
    void SelectAtPress();
    void MoveCaret(int to, bool extendSelection);
    int NextCaretIndex(int index, int step) const; ///< `step` is -1 or 1
    int CaretIndexAt(glm::vec3 worldPoint) const;
    std::u16string DisplayedText() const;
    void UpdateOverlay();

    std::string value;
    std::string valueToRestore; ///< the text that the back key restores
    bool isSelected = false;
    int selectionStart = 0, selectionEnd = 0; ///< indices of UTF-16 code units; the caret is at `selectionEnd`
    bool isPressed = false; ///< true while a finger presses the field itself, not a button in it
    glm::vec3 pressPosition{0}; ///< position of the last press, in world space
    int firstVisibleIndex = 0; ///< more than 0 if the text has been scrolled
    float blinkTimer = 0;
    engine::Ref<CaretOverlay> overlay;

    BOOST_DESCRIBE_CLASS(InputField, (Component),
                         (label, mark, defaultText, defaultTextKey, characterLimit, inputType, validation, textColor,
                          placeholderColor, caretColor, selectionColor, onChange, onSubmit, onCancel, Select, Deselect),
                         (), (value))
};

} // namespace widgets
