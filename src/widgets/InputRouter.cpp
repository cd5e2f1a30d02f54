#include "widgets/InputRouter.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "widgets/Button.h"
#include "widgets/UiRoot.h"

namespace widgets {

using engine::Object;
using engine::TouchPhase;

/// Distance from the start of a touch, in layout units, at which a drag begins. Shorter movements are ignored, because
/// hands can tremble.
constexpr float dragThreshold = 32;
/// In layout units. A touch that moves farther isn't a tap, even if no object receives the drag. Equal to the size of a
/// small button.
constexpr float maxTapMovement = 88;
constexpr float maxDoubleTapDistance = 44; ///< in layout units
constexpr double maxDoubleTapPause = 0.5; ///< in seconds

InputRouter& InputRouter::Get() {
    static auto* router = new InputRouter;
    return *router;
}

/// Calls `call` for every listener on the object. Logs exceptions, and continues with the next listener.
template <class Call>
static void CallListeners(Object* object, const char* handlerName, Call call) {
    if (!object)
        return;
    for (engine::Ref<InputListener> listener : object->GetAll<InputListener>())
        if (listener)
            engine::RunGuarded(handlerName, [&] { call(*listener); });
}

static glm::vec3 ToWorld(glm::vec2 pixels) {
    auto& roots = UiRoot::All();
    return roots.empty() ? glm::vec3(pixels, 0) : roots.back()->ScreenToWorld(pixels);
}

/// Calls `ask` for the listeners on the object, then for those on its parents, until it returns true. Returns the
/// object of that listener, or null if `ask` has never returned true.
template <class Ask>
static Object* AskListeners(Object* object, Ask ask) {
    for (; object; object = object->Parent())
        for (auto* listener : object->GetAll<InputListener>())
            if (ask(*listener))
                return object;
    return nullptr;
}

static Object* FindObject(glm::vec3 place) {
    auto& roots = UiRoot::All();
    for (size_t i = roots.size(); i-- > 0;)
        if (Object* hit = roots[i]->HitTest(place))
            return AskListeners(hit, [](auto& each) { return !each.AcceptsInput(); }) ? nullptr : hit;
    return nullptr;
}

Object* InputRouter::ObjectAt(glm::vec2 position) {
    return FindObject(ToWorld(position));
}

bool InputRouter::IsSecondTap(glm::vec2 position) const {
    return IsSecondTap(ObjectAt(position), ToWorld(position));
}

void InputRouter::Touch(int id, TouchPhase phase, glm::vec2 position) {
    glm::vec3 place = ToWorld(position);
    if (phase == TouchPhase::Began) {
        if (presses.contains(id))
            Touch(id, TouchPhase::Cancelled, position);
        if (ignorePointerInput)
            return;
        Begin(presses[id] = {}, place);
        return;
    }
    auto found = presses.find(id);
    if (found == presses.end())
        return;
    if (phase == TouchPhase::Moved || phase == TouchPhase::Ended)
        Move(found->second, place);
    if (phase != TouchPhase::Ended && phase != TouchPhase::Cancelled)
        return;
    Press press = found->second;
    presses.erase(found);
    End(press, place, phase == TouchPhase::Cancelled);
}

void InputRouter::Begin(Press& press, glm::vec3 position) {
    press.start = press.last = lastWorldPosition = position;
    press.object = FindObject(position);
    Object* object = press.object;
    if (selected && selected != object)
        Select(nullptr);
    press.isSecondTap = IsSecondTap(object, position);
    // Ignore the second tap of a double tap if the first one has uncovered this object, for example by closing a
    // dialog. The user didn't mean to press it.
    const bool isUncovered = press.isSecondTap && lastTap.object != object;
    press.isPressed = !isUncovered;
    for (Object* above = object; above; above = above->Parent())
        CallListeners(above, "OnTouch", [&](auto& each) { press.isPressed &= !each.OnTouch(); });
    if (press.isPressed)
        CallListeners(object, "OnPress", [](auto& each) { each.OnPress(true); });
}

/// Returns true if this is the second tap of a double tap. It must hit the same object as the first tap. If the first
/// tap has removed that object, the second one must be close to the first instead.
bool InputRouter::IsSecondTap(const Object* object, glm::vec3 position) const {
    if (lastTap.time < 0 || engine::Clock::Get().Time() - lastTap.time > maxDoubleTapPause)
        return false;
    if (lastTap.object && FindObject(lastTap.position) == lastTap.object)
        return lastTap.object == object;
    return glm::distance(position, lastTap.position) < maxDoubleTapDistance;
}

void InputRouter::Release(Press& press) {
    if (std::exchange(press.isPressed, false))
        CallListeners(press.object, "OnPress", [](auto& each) { each.OnPress(false); });
}

void InputRouter::Move(Press& press, glm::vec3 position) {
    if (position == press.last)
        return;
    lastWorldPosition = position;
    glm::vec3 from = std::exchange(press.last, position);
    if (ignorePointerInput)
        return;
    if (!press.isDrag) {
        if (glm::distance(position, press.start) < dragThreshold)
            return;
        press.isDrag = true;
        press.dragTarget =
            AskListeners(press.object, [&](auto& each) { return each.WantsDrag(position - press.start); });
        if (press.dragTarget)
            Release(press); // so that scrolling a list doesn't show a row as pressed
        CallListeners(press.dragTarget, "OnDragStart", [](auto& each) { each.OnDragStart(); });
    }
    if (glm::distance(position, press.start) > maxTapMovement)
        Release(press); // a long swipe isn't a press, even if no object receives the drag
    CallListeners(press.dragTarget, "OnDrag", [&](auto& each) { each.OnDrag(from, position); });
}

void InputRouter::End(Press& press, glm::vec3 position, bool cancelled) {
    if (press.isDrag)
        CallListeners(press.dragTarget, "OnDragEnd", [](auto& each) { each.OnDragEnd(); });
    // No need to check `press.dragTarget`, because Move() resets `isPressed` if an object receives the drag.
    const bool isTap = press.isPressed && !cancelled;
    Release(press);
    Object* object = press.object;
    if (!isTap || ignorePointerInput || !object || !object->IsActiveInHierarchy())
        return;
    lastWorldPosition = position;
    if (FindObject(position) != object)
        return;
    const bool isDoubleClick = press.isSecondTap && glm::distance(position, lastTap.position) < maxDoubleTapDistance;
    lastTap = {object, position, engine::Clock::Get().Time()};
    CallListeners(object, "OnClick", [&](auto& each) {
        if (!press.isSecondTap || !each.CountsDoubleTapOnce())
            each.OnClick();
    });
    if (isDoubleClick)
        CallListeners(press.object, "OnDoubleClick", [](auto& each) { each.OnDoubleClick(); });
}

void InputRouter::Hover(glm::vec2 position) {
    SetHovered(ignorePointerInput ? nullptr : ObjectAt(position));
}

void InputRouter::SetHovered(Object* object) {
    if (hovered == object)
        return;
    CallListeners(hovered, "OnHover", [](auto& each) { each.OnHover(false); });
    hovered = object;
    CallListeners(hovered, "OnHover", [](auto& each) { each.OnHover(true); });
}

void InputRouter::Scroll(glm::vec2 position, float notches) {
    if (ignorePointerInput || notches == 0)
        return;
    AskListeners(ObjectAt(position), [&](auto& each) { return each.OnScroll(notches); });
}

void InputRouter::Select(Object* object) {
    if (selected == object)
        return;
    Object* before = selected;
    selected = object;
    CallListeners(before, "OnSelect", [](auto& each) { each.OnSelect(false); });
    CallListeners(selected, "OnSelect", [](auto& each) { each.OnSelect(true); });
}

void InputRouter::PushBackHandler(engine::Callback<> close) {
    Select(nullptr);
    backHandlers.push_back(std::move(close));
}

/// Clicks the only button with `clicksOnEnter` that a tap could reach. Returns false if there is none, or several. Also
/// returns false for a second after the button has appeared or Enter has clicked one. Otherwise, users who impatiently
/// press Enter again would skip a page that they haven't read.
bool InputRouter::ClickMainButton() {
    constexpr double readingTime = 1;
    std::vector<Button*> found;
    for (auto* root : UiRoot::All())
        root->GetObject().ForEachActiveInSubtree<Button>([&](Button& button) {
            if (!button.clicksOnEnter || !button.IsEnabled())
                return;
            auto& widget = *button.Get<Widget>();
            if (FindObject(widget.GetTransform().PointToWorld({widget.LocalCenter(), 0})) == &button.GetObject())
                found.push_back(&button);
        });
    const double now = engine::Clock::Get().Time();
    if (found.size() != 1 || ignorePointerInput ||
        now - std::max(found.front()->AppearanceTime(), lastEnterClick) < readingTime)
        return false;
    lastEnterClick = now;
    found.front()->OnClick();
    return true;
}

bool InputRouter::PressKey(Key key, bool shift) {
    bool used = false;
    CallListeners(selected, "OnKey", [&](auto& each) { used |= each.OnKey(key, shift); });
    if (!used && key == Key::Enter)
        return ClickMainButton();
    if (used || key != Key::Back)
        return used;
    std::erase_if(backHandlers, [](auto& each) { return !each.IsAlive(); });
    if (backHandlers.empty())
        return false;
    const auto close = backHandlers.back();
    backHandlers.pop_back();
    close();
    return true;
}

void InputRouter::Text(const std::string& typed) {
    CallListeners(selected, "OnText", [&](auto& each) { each.OnText(typed); });
}

void InputRouter::Reset() {
    presses.clear();
    lastTap = {};
    lastEnterClick = -1;
    selected = hovered = nullptr;
    backHandlers.clear();
    ignorePointerInput = false;
}

} // namespace widgets
