#pragma once

#include "engine/core/Log.h"
#include "engine/core/Random.h"

#include <vector>

namespace games::hunt {

struct ListExtensions {
    /// Returns a random element. If the list is empty, logs a message and returns a default T.
    template <class T>
    static T GetRandomElement(const std::vector<T>& list) {
        if (!list.empty())
            return engine::Random::Shared().Pick(list);
        engine::Log::Info("The list is empty or null.");
        return T();
    }

    template <class T>
    static void Shuffle(std::vector<T>& list) {
        engine::Random::Shared().Shuffle(list);
    }
};

} // namespace games::hunt
