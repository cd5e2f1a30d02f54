#include "engine/host/Input.h"

#include <algorithm>
#include <set>

namespace engine {

Input& Input::Get() {
    static auto* input = new Input;
    return *input;
}

static bool HasEnded(const Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
}

void Input::Consume(Key key) {
    auto& state = keys[size_t(key)];
    state.wentDown = state.typed = false;
}

void Input::Press(int touch, glm::vec2 position) {
    pendingEvents.push_back(Touch{touch, position, TouchPhase::Began});
}

void Input::Move(int touch, glm::vec2 position) {
    pendingEvents.push_back(Touch{touch, position, TouchPhase::Moved});
}

void Input::Release(int touch, glm::vec2 position) {
    pendingEvents.push_back(Touch{touch, position, TouchPhase::Ended});
}

void Input::Cancel(int touch) {
    pendingEvents.push_back(Touch{touch, {}, TouchPhase::Cancelled});
}

void Input::SetKey(Key key, bool down) {
    pendingEvents.push_back(KeyChange{key, down});
}

void Input::Type(std::string typed) {
    pendingEvents.push_back(Typing{std::move(typed)});
}

void Input::TurnWheel(glm::vec2 notches) {
    pendingEvents.push_back(Wheel{notches});
}

void Input::ReleaseAll() {
    std::set<int> ids;
    for (auto& touch : touches)
        ids.insert(touch.id);
    for (auto& event : pendingEvents)
        if (auto* touch = std::get_if<Touch>(&event))
            ids.insert(touch->id);
    for (int id : ids)
        Cancel(id);
    for (size_t key = 0; key < keyCount; ++key)
        SetKey(Key(key), false);
}

void Input::BeginFrame() {
    std::erase_if(touches, HasEnded);
    for (auto& touch : touches)
        touch.phase = TouchPhase::Stationary;
    for (auto& key : keys)
        key.wentDown = key.wentUp = key.typed = false;
    text.clear();
    scroll = {0, 0};
    while (!pendingEvents.empty() && TryApply(pendingEvents.front()))
        pendingEvents.pop_front();
    onFrameInputReady.Raise();
}

void Input::Reset() {
    pendingEvents.clear();
    touches.clear();
    std::ranges::fill(keys, KeyState());
    text.clear();
    scroll = {0, 0};
}

/// Applies an event. Returns false if this event, and all later ones, must wait for the next frame.
bool Input::TryApply(const InputEvent& event) {
    if (auto* touch = std::get_if<Touch>(&event))
        return TryApplyTouch(*touch);
    if (auto* change = std::get_if<KeyChange>(&event)) {
        auto& key = keys[size_t(change->key)];
        // A key press waits for the next frame if the same key was released in this frame, or if text was typed, so
        // that the text is handled first. Repeats of a held key don't wait for text, because it usually comes from that
        // key. A release waits if any key was pressed in this frame, so that Ctrl is still down when Ctrl+C is handled.
        if (change->down ? key.wentUp || (!text.empty() && !key.down) : std::ranges::any_of(keys, &KeyState::wentDown))
            return false;
        key.wentDown |= change->down && !key.down;
        key.typed |= change->down;
        key.wentUp |= !change->down && key.down;
        key.down = change->down;
    } else if (auto* typing = std::get_if<Typing>(&event)) {
        text += typing->text;
    } else {
        scroll += std::get<Wheel>(event).notches;
    }
    return true;
}

bool Input::TryApplyTouch(const Touch& change) {
    if (change.phase != TouchPhase::Cancelled && change.id == 0)
        pointerPosition = change.position;
    auto touch = std::ranges::find(touches, change.id, &Touch::id);
    if (touch == touches.end()) {
        if (change.phase == TouchPhase::Began)
            touches.push_back(change);
        isMouseHovering = change.phase == TouchPhase::Moved;
        return true;
    }
    if (HasEnded(*touch))
        return change.phase != TouchPhase::Began;
    if (change.phase == TouchPhase::Began)
        return true;
    if (touch->phase == TouchPhase::Began)
        return false;
    touch->phase = change.phase;
    if (change.phase != TouchPhase::Cancelled)
        touch->position = change.position;
    return true;
}

} // namespace engine
