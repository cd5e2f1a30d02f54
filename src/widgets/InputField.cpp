#include "widgets/InputField.h"

#include "engine/core/Text.h"
#include "engine/scene/GuardedCallback.h"
#include "widgets/InputRouter.h"
#include "widgets/UiRoot.h"

#include <unicode/uchar.h>

namespace widgets {

constexpr float halfBlinkPeriod = 0.5f;
constexpr char16_t mask = u'\u2022';

/// Draws the caret and the selection over the label.
class InputField::CaretOverlay : public Widget {
public:
    Geometry caret, highlight;

    void OnFill(Geometry& geometry) override {
        for (auto* part : {&highlight, &caret}) {
            geometry.vertices.insert(geometry.vertices.end(), part->vertices.begin(), part->vertices.end());
            geometry.uvs.insert(geometry.uvs.end(), part->uvs.begin(), part->uvs.end());
            geometry.colors.insert(geometry.colors.end(), part->colors.begin(), part->colors.end());
        }
    }
};

void InputField::OnCreated() {
    Widget::MakeTouchable(GetObject());
    if (mark)
        mark->SetActive(false);
    if (!label)
        label = GetObject().GetInSubtree<Label>(true);
    if (!label)
        return;
    label->supportEncoding = false;
    label->overflowMethod = Overflow::ClampContent;
    label->maxLineCount = 1;
    overlay = &label->GetObject().Add<CaretOverlay>();
}

void InputField::Change(const std::string& text, bool notify) {
    if (text == value)
        return;
    value = text;
    int length = int(engine::Utf16Length(value));
    selectionStart = std::min(selectionStart, length);
    selectionEnd = std::min(selectionEnd, length);
    UpdateLabel();
    if (notify)
        engine::RunGuarded(*this, "onChange", [&] { onChange.Raise(); });
}

/// Returns whether the character may be inserted at this index of the text.
bool InputField::Allows(char16_t character, const std::u16string& text, size_t index) const {
    const bool digit = character >= '0' && character <= '9';
    const bool latin = (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z');
    const bool leadingMinus = character == '-' && index == 0 && !text.starts_with(u'-');
    switch (validation) {
    case Validation::None:
        return character >= ' ' && character != 127;
    case Validation::Integer:
        return digit || leadingMinus;
    case Validation::Float:
        return digit || leadingMinus ||
               ((character == '.' || character == ',') && text.find_first_of(u".,") == text.npos);
    case Validation::Alphanumeric:
        return digit || latin;
    case Validation::Name:
        return character > 127 || latin || character == ' ' || character == '-' || character == '\'';
    case Validation::Email:
        // Accepts all visible characters, so that users notice a comma or letters of another keyboard layout. Leaves
        // out spaces, line breaks and the invisible characters in copied text.
        return u_isgraph(character) || U16_IS_SURROGATE(character);
    }
    return false;
}

void InputField::Insert(const std::string& typed) {
    std::u16string text = engine::ToUtf16(value);
    size_t first = size_t(std::min(selectionStart, selectionEnd)),
           last = size_t(std::max(selectionStart, selectionEnd));
    text.erase(first, last - first);
    const size_t start = first;
    for (char16_t character : engine::ToUtf16(typed))
        if ((characterLimit == 0 || int(text.size()) < characterLimit) && Allows(character, text, first))
            text.insert(first++, 1, character);
    if (first == start && !typed.empty())
        return; // none of the typed characters is allowed, so keep the selected text
    // If the character limit has split a surrogate pair, remove the first half.
    if (first > 0 && text[first - 1] >= 0xD800 && text[first - 1] < 0xDC00)
        text.erase(--first, 1);
    selectionStart = selectionEnd = int(first);
    blinkTimer = 0;
    Change(engine::FromUtf16(text), true);
}

void InputField::Erase(int from, int to) {
    selectionStart = from;
    selectionEnd = to;
    Insert("");
}

int InputField::NextCaretIndex(int index, int step) const {
    std::u16string text = engine::ToUtf16(value);
    index += step;
    if (index > 0 && index < int(text.size()) && text[size_t(index)] >= 0xDC00 && text[size_t(index)] < 0xE000)
        index += step;
    return std::clamp(index, 0, int(text.size()));
}

bool InputField::OnKey(Key key, bool shift) {
    const bool hasMarked = selectionStart != selectionEnd;
    switch (key) {
    case Key::Back:
        Change(valueToRestore, true);
        engine::RunGuarded(*this, "onCancel", [&] { onCancel.Raise(); });
        Deselect();
        break;
    case Key::Enter:
        valueToRestore = value;
        engine::RunGuarded(*this, "onSubmit", [&] { onSubmit.Raise(); });
        Deselect();
        break;
    case Key::Backspace:
        Erase(hasMarked ? selectionStart : NextCaretIndex(selectionEnd, -1), selectionEnd);
        break;
    case Key::Delete:
        Erase(selectionStart, hasMarked ? selectionEnd : NextCaretIndex(selectionEnd, 1));
        break;
    case Key::Left:
        MoveCaret(NextCaretIndex(selectionEnd, -1), shift);
        break;
    case Key::Right:
        MoveCaret(NextCaretIndex(selectionEnd, 1), shift);
        break;
    case Key::Up:
    case Key::Home:
        MoveCaret(0, shift);
        break;
    case Key::Down:
    case Key::End:
        MoveCaret(int(engine::Utf16Length(value)), shift);
        break;
    case Key::SelectAll:
        selectionStart = 0;
        MoveCaret(int(engine::Utf16Length(value)), true);
        break;
    case Key::Copy:
    case Key::Cut:
    case Key::Paste:
        return HandleClipboardKey(key);
    case Key::Tab:
        SelectNextField(shift);
        break;
    }
    return true;
}

/// Selects the next field in scene order, or the previous one if `backwards` is true. After the last field, continues
/// with the first. Also selects the whole text in the new field, so that typing replaces it. This helps with passwords,
/// which users can't see and therefore can't correct.
void InputField::SelectNextField(bool backwards) {
    auto* root = GetObject().GetInSelfOrParents<UiRoot>();
    auto fields = (root ? root->GetObject() : GetObject()).GetAllInSubtree<InputField>();
    std::erase_if(fields, [](auto* field) { return !field->IsActiveAndEnabled(); });
    if (backwards)
        std::ranges::reverse(fields);
    auto next = std::ranges::find(fields, this);
    if (next != fields.end() && ++next == fields.end())
        next = fields.begin();
    if (next == fields.end() || *next == this)
        return;
    (*next)->Select();
    (*next)->OnKey(Key::SelectAll, false);
}

/// Passwords can't be copied or cut.
bool InputField::HandleClipboardKey(Key key) {
    auto& router = InputRouter::Get();
    if (key == Key::Paste) {
        if (router.getClipboardText)
            Insert(router.getClipboardText());
        return true;
    }
    size_t first = size_t(std::min(selectionStart, selectionEnd)),
           last = size_t(std::max(selectionStart, selectionEnd));
    if (first == last || inputType == InputType::Password || !router.setClipboardText)
        return true;
    router.setClipboardText(engine::FromUtf16(engine::ToUtf16(value).substr(first, last - first)));
    if (key == Key::Cut)
        Insert("");
    return true;
}

void InputField::MoveCaret(int to, bool extendSelection) {
    selectionEnd = to;
    if (!extendSelection)
        selectionStart = to;
    blinkTimer = 0;
    UpdateLabel();
}

void InputField::Select() {
    InputRouter::Get().Select(&GetObject());
}

void InputField::Deselect() {
    if (isSelected)
        InputRouter::Get().Select(nullptr);
}

void InputField::OnSelect(bool on) {
    isSelected = on;
    if (mark)
        mark->SetActive(on);
    blinkTimer = 0;
    firstVisibleIndex = 0;
    if (on) {
        valueToRestore = value;
        selectionStart = selectionEnd = int(engine::Utf16Length(value));
    }
    UpdateLabel();
}

/// Moves the caret to the touched character. A drag then selects text from there.
void InputField::OnPress(bool down) {
    isPressed = down;
    if (!down)
        return;
    pressPosition = InputRouter::Get().LastWorldPosition();
    if (isSelected)
        MoveCaret(CaretIndexAt(pressPosition), false);
}

/// Selects the field if it isn't selected yet, and moves the caret to the touched character.
void InputField::SelectAtPress() {
    if (!IsActiveAndEnabled() || isSelected)
        return;
    // Find the touched character before calling Select(), which scrolls to the end of the text.
    const int index = CaretIndexAt(pressPosition);
    Select();
    firstVisibleIndex = 0;
    MoveCaret(index, false);
}

/// Ignores drags that begin on a button in the field. Otherwise, a click that slips on the eye of a hidden password
/// would select a part of the password, and the next key would replace this part.
bool InputField::WantsDrag(glm::vec2 direction) const {
    return isPressed && IsActiveAndEnabled() && std::abs(direction.x) > std::abs(direction.y);
}

void InputField::OnDrag(glm::vec3, glm::vec3 to) {
    MoveCaret(CaretIndexAt(to), true);
}

int InputField::CaretIndexAt(glm::vec3 worldPoint) const {
    int length = int(engine::Utf16Length(value));
    if (!label || length == 0)
        return 0;
    const int index = std::min(firstVisibleIndex + label->GetCharacterIndex(worldPoint), length);
    return NextCaretIndex(index + 1, -1); // never inside an emoji, for which a hidden password shows two dots
}

std::u16string InputField::DisplayedText() const {
    std::u16string text = engine::ToUtf16(value);
    if (inputType == InputType::Password)
        std::ranges::fill(text, mask);
    return text;
}

void InputField::UpdateLabel() {
    if (!label)
        return;
    if (value.empty()) {
        firstVisibleIndex = 0;
        if (isSelected || defaultTextKey.empty())
            label->text = isSelected ? "" : defaultText;
        else
            label->SetTextKey(defaultTextKey);
        label->color = placeholderColor;
        return UpdateOverlay();
    }
    std::u16string text = DisplayedText();
    label->color = textColor;
    if (isSelected) {
        // Scroll only as far as necessary, and keep the character before the caret visible, because Backspace deletes
        // it.
        const int minHidden = label->CalculateOffsetToFit(engine::FromUtf16(text));
        firstVisibleIndex = std::min({firstVisibleIndex, minHidden, NextCaretIndex(selectionEnd, -1)});
        auto untilCaret =
            engine::FromUtf16(text.substr(size_t(firstVisibleIndex), size_t(selectionEnd - firstVisibleIndex)));
        firstVisibleIndex += label->CalculateOffsetToFit(untilCaret);
    }
    label->text = engine::FromUtf16(text.substr(size_t(firstVisibleIndex)));
    UpdateOverlay();
}

void InputField::UpdateOverlay() {
    if (!overlay)
        return;
    overlay->caret.Clear();
    overlay->highlight.Clear();
    if (isSelected) {
        int start = std::max(selectionStart - firstVisibleIndex, 0), end = selectionEnd - firstVisibleIndex;
        label->PrintOverlay(start, end, overlay->caret, &overlay->highlight, caretColor, selectionColor);
        if (blinkTimer > halfBlinkPeriod)
            overlay->caret.Clear();
    }
    overlay->MarkChanged();
}

void InputField::OnFrame(float seconds) {
    if (!isSelected)
        return;
    float before = blinkTimer;
    blinkTimer = std::fmod(blinkTimer + seconds, 2 * halfBlinkPeriod);
    if ((before > halfBlinkPeriod) != (blinkTimer > halfBlinkPeriod))
        UpdateOverlay();
}

} // namespace widgets
