#include "engine/render/Animator.h"

#include "engine/core/Log.h"
#include "engine/scene/GuardedCallback.h"

namespace engine {

void Animator::OnEnabled() {
    RenderRegistry::Get().animated.Add(*this);
    triggers.clear();
    CollectAnimatedObjects();
    current = 0;
    time = timeBeforeStart;
    elapsedFadeTime = fade;
    ++stateVersion;
    if (!state.empty())
        ApplyPose();
}

void Animator::OnDisabled() {
    RenderRegistry::Get().animated.Remove(*this);
}

/// Finds the objects that the tracks animate, and stores their current poses as rest poses. Does this only once for
/// each state, because the animation changes the poses afterwards.
void Animator::CollectAnimatedObjects() {
    while (animatedObjectIndices.size() < state.size()) {
        auto& tracks = state[animatedObjectIndices.size()].track;
        auto& indices = animatedObjectIndices.emplace_back();
        for (auto& track : tracks) {
            auto known = std::ranges::find(animatedObjects, track.part, &AnimatedObject::path);
            indices.push_back(size_t(known - animatedObjects.begin()));
            if (known != animatedObjects.end())
                continue;
            Object* object = GetObject().FindChild(track.part);
            if (!object)
                Log::Fault(GetObject().Path() + ": the animation moves \"" + track.part +
                           "\", but there is no such object");
            Pose rest;
            if (object)
                rest = {object->transform.LocalPosition(), object->transform.LocalEuler(),
                        object->transform.LocalScale()};
            animatedObjects.push_back({track.part, object, rest, {}, {}});
        }
    }
}

const std::string& Animator::CurrentState() const {
    static const std::string none;
    return current < state.size() ? state[current].name : none;
}

size_t Animator::Find(std::string_view stateName) const {
    auto found = std::ranges::find(state, stateName, &AnimationState::name);
    if (found == state.end())
        Log::Fault(GetObject().Path() + ": no animation is called \"" + std::string(stateName) + "\"");
    return size_t(found - state.begin());
}

void Animator::Play(std::string stateName) {
    if (stateName != CurrentState())
        Enter(Find(stateName));
}

void Animator::Enter(size_t index) {
    if (index >= state.size())
        return;
    CollectAnimatedObjects();
    std::string left = CurrentState();
    for (auto& animated : animatedObjects)
        animated.before = animated.offset;
    current = index;
    time = timeBeforeStart;
    elapsedFadeTime = 0;
    ++stateVersion;
    onStateExit(left);
}

void Animator::SetTrigger(std::string name) {
    if (std::ranges::find(triggers, name) == triggers.end())
        triggers.push_back(std::move(name));
}

void Animator::SetBool(std::string_view name, bool value) {
    auto known = std::ranges::find(parameters, name, [](auto& each) -> std::string_view { return each.first; });
    if (known == parameters.end())
        parameters.emplace_back(name, value);
    else
        known->second = value;
}

bool Animator::GetBool(std::string_view name) const {
    for (auto& [known, value] : parameters)
        if (known == name)
            return value;
    return false;
}

void Animator::Animate(float seconds) {
    // The object may have been destroyed earlier in this frame.
    if (state.empty() || !IsActiveAndEnabled())
        return;
    ApplyTransitions();
    Advance(seconds * speed);
    ApplyPose();
}

void Animator::ApplyTransitions() {
    for (auto& each : transition) {
        bool fits = each.from.empty() ? each.to != CurrentState() : each.from == CurrentState();
        auto trigger = std::ranges::find(triggers, each.trigger);
        if (!fits || (!each.trigger.empty() && trigger == triggers.end()))
            continue;
        if (!each.parameter.empty() && GetBool(each.parameter) != each.value)
            continue;
        if (trigger != triggers.end())
            triggers.erase(trigger);
        return Enter(Find(each.to));
    }
}

void Animator::Advance(float seconds) {
    elapsedFadeTime += seconds;
    auto& playing = state[current];
    auto version = stateVersion;
    float from = time, to = time + seconds;
    time = std::min(to, playing.length);
    RaiseEvents(from, time);
    if (version != stateVersion || to < playing.length)
        return;
    if (!playing.next.empty())
        return Play(playing.next);
    if (!playing.loop || playing.length <= 0)
        return;
    time = std::fmod(to, playing.length);
    RaiseEvents(timeBeforeStart, time);
}

/// Calls the methods of all animation events after the time `from`, up to and including `to`. Stops if a method changes
/// the animator's state.
void Animator::RaiseEvents(float from, float to) {
    auto version = stateVersion;
    auto& events = state[current].event;
    for (size_t i = 0; i < events.size() && version == stateVersion; ++i)
        if (events[i].time > from && events[i].time <= to)
            Call(events[i].call);
}

void Animator::Call(const std::string& method) {
    auto dot = std::min(method.find('.'), method.size());
    std::string_view type = dot < method.size() ? std::string_view(method).substr(0, dot) : "";
    std::string_view name = dot < method.size() ? std::string_view(method).substr(dot + 1) : method;
    auto& components = GetObject().Components();
    for (size_t i = 0; i < components.size(); ++i)
        if ((type.empty() || components[i]->GetType().name == type) && components[i]->GetType().FindMethod(name) &&
            !components[i]->Lifetime().expired()) {
            RunGuarded(*components[i], name, [&] { TryCallByName(*components[i], name); });
            return;
        }
    Log::Fault(GetObject().Path() + ": an animation calls \"" + method + "\", but no component has this method");
}

void Animator::ApplyPose() {
    for (auto& animated : animatedObjects)
        animated.offset = {};
    for (size_t i = 0; i < state[current].track.size(); ++i) {
        auto& track = state[current].track[i];
        auto& offset = animatedObjects[animatedObjectIndices[current][i]].offset;
        float value = track.keys.At(time);
        int which = int(track.value);
        if (track.value == AnimatedValue::Scale)
            offset.scale *= value;
        else if (which < 3)
            offset.position[which] += value;
        else if (which < 6)
            offset.rotation[which - 3] += value;
        else
            offset.scale[which - 6] *= value;
    }
    float arrived = fade > 0 ? Clamp01(elapsedFadeTime / fade) : 1;
    for (auto& animated : animatedObjects) {
        if (!animated.object)
            continue;
        animated.offset.position = Lerp(animated.before.position, animated.offset.position, arrived);
        animated.offset.rotation = Lerp(animated.before.rotation, animated.offset.rotation, arrived);
        animated.offset.scale = Lerp(animated.before.scale, animated.offset.scale, arrived);
        auto& transform = animated.object->transform;
        transform.SetLocalPosition(animated.rest.position + animated.offset.position);
        transform.SetLocalEuler(animated.rest.rotation + animated.offset.rotation);
        transform.SetLocalScale(animated.rest.scale * animated.offset.scale);
    }
}

} // namespace engine
