#pragma once

#include "engine/core/Log.h"
#include "engine/core/Random.h"

#include <vector>

namespace games::hunt {

struct ListExtensions {
    /// A new T out of an empty list, which is logged.
    template <class T>
    static T GetRandomElement(const std::vector<T>& list) {
        if (!list.empty())
            return list[size_t(engine::Random::Shared().Range(0, int(list.size())))];
        engine::Log::Info("The list is empty or null.");
        return T();
    }

    /// Every order is equally likely.
    template <class T>
    static void Shuffle(std::vector<T>& list) {
        for (size_t left = list.size(); left > 1; --left)
            std::swap(list[left - 1], list[size_t(engine::Random::Shared().Range(0, int(left)))]);
    }
};

} // namespace games::hunt
