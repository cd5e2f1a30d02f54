#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <cstdint>
#include <unordered_map>

namespace framework {

/// An allowed transition of a FiniteStateMachine.
template <class T>
struct StateTransition {
    T mInitState{};
    T mEndState{};

    const T& GetInitState() const { return mInitState; }
    const T& GetEndState() const { return mEndState; }
    int32_t GetHashCode() const {
        const auto hash = [](const T& state) { return uint32_t(std::hash<T>()(state)); };
        return int32_t((17 * 23 + hash(mInitState)) * 23 + hash(mEndState));
    }

    bool operator==(const StateTransition&) const = default;
};

/// A state machine whose states are plain values, with a table of allowed transitions. While it is locked, its state
/// can't change.
template <class T>
class FiniteStateMachine {
public:
    using Callback = engine::Callback<>;

    void Initialise(T state) { mState = std::move(state); }

    /// Allows a transition. If it was already added, keeps its first callback.
    void AddTransition(T init, T end, Callback callback) {
        const std::string move = engine::Format("{0} - {1}", init, end);
        const bool hasCallback = bool(callback);
        const bool added = mTransitions.try_emplace({std::move(init), std::move(end)}, std::move(callback)).second;
        if (added)
            engine::Log::Info("[FSM] Added transition " + std::to_string(mTransitions.size()) + ": " + move +
                              ", Callback: " + (hasCallback ? "Callback" : ""));
        else
            engine::Log::Info("[FSM] Transition: " + move + " exists already.");
    }

    /// Changes the state if the transition is allowed. Calls the transition's callback first.
    void Advance(T nextState) {
        if (mbLocked)
            return;
        const auto found = mTransitions.find({mState, nextState});
        if (found == mTransitions.end())
            return;
        const Callback callback = found->second;
        callback();
        mPrevState = std::exchange(mState, std::move(nextState));
    }

    void Lock() { mbLocked = true; }
    /// Allows state changes again, and returns to the previous state if that transition is allowed.
    void Unlock() {
        mbLocked = false;
        Advance(mPrevState);
    }

    const T& GetState() const { return mState; }
    const T& GetPrevState() const { return mPrevState; }

private:
    struct Hash {
        size_t operator()(const StateTransition<T>& move) const { return size_t(move.GetHashCode()); }
    };

    T mState{};
    T mPrevState{};
    bool mbLocked = false;
    std::unordered_map<StateTransition<T>, Callback, Hash> mTransitions;
};

} // namespace framework
