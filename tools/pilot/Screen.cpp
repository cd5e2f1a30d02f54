#include "pilot/Screen.h"

#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "engine/render/Camera.h"
#include "pilot/PilotError.h"
#include "widgets/InputField.h"
#include "widgets/Label.h"
#include "widgets/UiRoot.h"

#include <charconv>
#include <sstream>

namespace pilot {

using engine::Object;

template <class Visit>
static void ForEachObject(Visit visit) {
    auto walk = [&](auto& self, Object& object) -> void {
        visit(object);
        for (auto* child : object.Children())
            self(self, *child);
    };
    for (auto* scene : engine::World::Get().Scenes())
        for (auto* root : scene->Roots())
            walk(walk, *root);
}

static bool PathEndsWith(const Object& object, const std::vector<std::string>& names) {
    const Object* at = &object;
    for (size_t i = names.size(); i-- > 0; at = at->Parent())
        if (!at || at->Name() != names[i])
            return false;
    return true;
}

/// Splits "Row[2]" into "Row" and 2. If the path doesn't end with a number in brackets, returns the whole path and 0.
static std::pair<std::string, size_t> SplitNumber(const std::string& path) {
    auto open = path.rfind('[');
    size_t number = 0;
    if (open == path.npos || !path.ends_with(']'))
        return {path, 0};
    auto [end, error] = std::from_chars(path.data() + open + 1, path.data() + path.size() - 1, number);
    bool isNumber = error == std::errc() && end == path.data() + path.size() - 1;
    return isNumber ? std::pair(path.substr(0, open), number) : std::pair(path, size_t(0));
}

static widgets::UiRoot* RootOf(Object& object) {
    return object.GetInSelfOrParents<widgets::UiRoot>();
}

std::optional<glm::vec2> CenterOf(Object& object) {
    glm::vec2 screen = engine::Phone::Get().ScreenSize();
    auto* root = RootOf(object);
    if (auto* widget = object.GetInSubtree<widgets::Widget>(); widget && root) {
        auto corners = widget->WorldCorners();
        return root->WorldToViewport((corners[0] + corners[2]) * 0.5f) * screen;
    }
    auto* camera = engine::Camera::Main();
    if (!camera)
        return std::nullopt;
    auto place = camera->WorldToScreen(object.transform.Position());
    return place.z > 0 ? std::optional(glm::vec2(place)) : std::nullopt;
}

static std::string PlainText(widgets::Label& label) {
    auto text = engine::ToUtf16(label.PrintedText());
    if (label.supportEncoding)
        text = widgets::CustomPrintedTextUIText::StripSymbols(text);
    return engine::FromUtf16(text);
}

std::optional<std::string> TextOf(Object& object) {
    if (auto* field = object.GetInSubtree<widgets::InputField>())
        return field->Value();
    if (auto* label = object.GetInSubtree<widgets::Label>())
        return PlainText(*label);
    return std::nullopt;
}

static bool IsOnScreen(Object& object) {
    auto place = CenterOf(object);
    glm::vec2 screen = engine::Phone::Get().ScreenSize();
    return place && engine::Rect{{0, 0}, screen}.Contains(*place);
}

static std::vector<widgets::Label*> VisibleLabels() {
    constexpr float minAlpha = 0.05f;
    auto labels = engine::World::Get().FindAll<widgets::Label>();
    std::erase_if(labels, [](widgets::Label* label) {
        return !label->IsEnabled() || label->text.empty() || label->FinalAlpha() < minAlpha ||
               !IsOnScreen(label->GetObject());
    });
    return labels;
}

std::string VisibleTexts() {
    constexpr size_t maxTexts = 30;
    auto labels = VisibleLabels();
    if (labels.empty())
        return "the screen shows no text";
    std::string list = "the screen shows:";
    for (size_t i = 0; i < std::min(labels.size(), maxTexts); ++i)
        list += "\n    " + labels[i]->GetObject().Path() + ": \"" + PlainText(*labels[i]) + "\"";
    return list;
}

static std::vector<Object*> FindAll(const std::string& path) {
    std::vector<Object*> found;
    if (path.starts_with('=')) {
        for (auto* label : VisibleLabels())
            if (PlainText(*label) == path.substr(1))
                found.push_back(&label->GetObject());
        return found;
    }
    auto names = engine::Split(path, "/");
    ForEachObject([&](Object& object) {
        if (object.IsActiveInHierarchy() && PathEndsWith(object, names))
            found.push_back(&object);
    });
    return found;
}

Object* FindObject(const std::string& path) {
    auto [plain, number] = SplitNumber(path);
    auto found = FindAll(plain);
    if (number > 0)
        return number <= found.size() ? found[number - 1] : nullptr;
    if (found.size() < 2)
        return found.empty() ? nullptr : found[0];
    for (auto* object : found)
        if (object->Path() == plain)
            return object;
    std::string message = "several objects are called \"" + path + "\":";
    for (auto* object : found)
        message += "\n    " + object->Path();
    throw PilotError(message);
}

Object& RequireObject(const std::string& path) {
    if (auto* object = FindObject(path))
        return *object;
    std::string hidden;
    auto names = engine::Split(SplitNumber(path).first, "/");
    ForEachObject([&](Object& object) {
        if (hidden.empty() && PathEndsWith(object, names))
            hidden = object.Path();
    });
    if (!hidden.empty())
        throw PilotError("\"" + hidden + "\" is inactive\n" + VisibleTexts());
    throw PilotError("no object is called \"" + path + "\"\n" + VisibleTexts());
}

static std::string RectangleText(Object& object) {
    std::ostringstream text;
    auto* widget = object.Get<widgets::Widget>();
    auto* root = RootOf(object);
    if (!widget || !root) {
        auto place = object.transform.Position();
        text << " at " << place.x << " " << place.y << " " << place.z;
        return text.str();
    }
    auto corners = widget->WorldCorners();
    auto units = widgets::UiRoot::ScreenSizeInUnits();
    auto min = (root->WorldToViewport(corners[0]) - 0.5f) * units;
    auto max = (root->WorldToViewport(corners[2]) - 0.5f) * units;
    auto middle = glm::round((min + max) * 0.5f), size = glm::round(max - min);
    text << " at " << middle.x << " " << middle.y << " size " << size.x << " " << size.y;
    return text.str();
}

std::string DumpTree() {
    std::string text;
    ForEachObject([&](Object& object) {
        size_t depth = 0;
        for (auto* parent = object.Parent(); parent; parent = parent->Parent())
            ++depth;
        text += std::string(depth * 2, ' ') + object.Name() + (object.IsActive() ? "" : " (off)");
        for (auto& component : object.Components())
            text += " " + component->GetType().name + (component->IsEnabled() ? "" : " (off)");
        text += RectangleText(object);
        if (auto* label = object.Get<widgets::Label>())
            text += " \"" + engine::Replace(PlainText(*label), "\n", "\\n") + "\"";
        text += "\n";
    });
    return text;
}

} // namespace pilot
