#include "engine/core/Culture.h"
#include "engine/core/Format.h"
#include "engine/core/Rounding.h"
#include "engine/core/Text.h"
#include "widgets/Label.h"
#include "widgets/PopupList.h"
#include "widgets/ProgressBar.h"

namespace widgets {

constexpr size_t none = std::u16string::npos;

int Label::GetCharacterIndexAtPosition(glm::vec3 worldPoint, bool precise) {
    return GetCharacterIndexAtPosition(glm::vec2(GetTransform().PointToLocal(worldPoint)), precise);
}

int Label::GetCharacterIndexAtPosition(glm::vec2 localPoint, bool precise) {
    if (precise)
        return std::max(CharacterIndexAt(localPoint), 0);
    auto [vertices, indices] = GetCharacterPositions(false);
    return TextPrinter::GetApproximateCharacterIndex(vertices, indices, localPoint);
}

Label::CharacterPositions Label::GetCharacterPositions(bool asBoxes) {
    CharacterPositions positions;
    Process();
    if (!IsValid() || processedText.empty())
        return positions;
    TextPrinter printer;
    UpdateCustomUIText(printer);
    if (asBoxes)
        printer.PrintExactCharacterPositions(processedText, positions.vertices, positions.indices);
    else
        printer.PrintApproximateCharacterPositions(processedText, positions.vertices, positions.indices);
    ApplyOffset(positions.vertices, 0);
    return positions;
}

int Label::CharacterIndexAt(glm::vec2 localPoint) {
    auto [vertices, indices] = GetCharacterPositions(true);
    return TextPrinter::GetExactCharacterIndex(vertices, indices, localPoint, -1);
}

int Label::GetCharacterIndex(int currentIndex, Key key) {
    if (!IsValid())
        return currentIndex;
    auto [vertices, indices] = GetCharacterPositions(false);
    if (indices.empty())
        return 0;
    constexpr float far = 1000;
    float line = EffectiveSpacingY() + float(DefaultFontSize());
    auto current = std::ranges::find(indices, currentIndex);
    if (current != indices.end()) {
        glm::vec2 point = vertices[size_t(current - indices.begin())];
        if (key == Key::Up)
            point.y += line;
        if (key == Key::Down)
            point.y -= line;
        if (key == Key::Home)
            point.x -= far;
        if (key == Key::End)
            point.x += far;
        int reached = TextPrinter::GetApproximateCharacterIndex(vertices, indices, point);
        if (reached != currentIndex)
            return reached;
    }
    if (key == Key::Up || key == Key::Home)
        return 0;
    if (key == Key::Down || key == Key::End)
        return int(processedText.size());
    return currentIndex;
}

std::string Label::GetWordAtPosition(glm::vec3 worldPoint) {
    return GetWordAtPosition(glm::vec2(GetTransform().PointToLocal(worldPoint)));
}

std::string Label::GetWordAtPosition(glm::vec2 localPoint) {
    return GetWordAtCharacterIndex(CharacterIndexAt(localPoint));
}

std::string Label::GetWordAtCharacterIndex(int index) {
    std::u16string printed = engine::ToUtf16(PrintedText());
    if (index < 0 || size_t(index) >= printed.size())
        return "";
    size_t before = printed.find_last_of(u" \n", size_t(index));
    size_t begin = before == none ? 0 : before + 1;
    size_t end = std::min(printed.find_first_of(u" \n,.", size_t(index)), printed.size());
    if (end <= begin)
        return "";
    return engine::FromUtf16(TextPrinter::StripSymbols(printed.substr(begin, end - begin)));
}

std::string Label::GetUrlAtPosition(glm::vec3 worldPoint) {
    return GetUrlAtPosition(glm::vec2(GetTransform().PointToLocal(worldPoint)));
}

std::string Label::GetUrlAtPosition(glm::vec2 localPoint) {
    return GetUrlAtCharacterIndex(CharacterIndexAt(localPoint));
}

std::string Label::GetUrlAtCharacterIndex(int index) {
    constexpr std::u16string_view opening = u"[url=";
    std::u16string printed = engine::ToUtf16(PrintedText());
    if (index < 0 || size_t(index) + 6 >= printed.size())
        return "";
    size_t link = printed.rfind(opening, size_t(index));
    if (link == none)
        return "";
    size_t target = link + opening.size(), close = printed.find(u']', target);
    if (close == none)
        return "";
    size_t end = printed.find(u"[/url]", close);
    if (end != none && end < size_t(index))
        return "";
    return engine::FromUtf16(printed.substr(target, close - target));
}

void Label::SetCurrentProgress() {
    if (auto* bar = ProgressBar::Current())
        text = engine::Format("{0:F}", bar->Value());
}

void Label::SetCurrentPercent() {
    if (auto* bar = ProgressBar::Current())
        text = std::to_string(engine::RoundHalfEven(bar->Value() * 100)) + "%";
}

void Label::SetCurrentSelection() {
    if (auto* list = PopupList::Current())
        list->ShowChoiceIn(*this, list->Value());
}

} // namespace widgets
