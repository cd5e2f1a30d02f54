#pragma once

#include "engine/core/Callback.h"

#include <algorithm>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

/// An event with an ordered list of handlers. Handlers may be added and removed at any time, on any thread, even by a
/// running handler. Raise() calls the handlers that were in the list when it began.
template <class... Args>
class Event {
public:
    using Handler = Callback<Args...>;

    Event() = default;
    Event(const Event& other) : handlers(other.Snapshot()) {}
    Event& operator=(const Event& other) {
        Replace(other.Snapshot());
        return *this;
    }

    /// Adds a handler. If it is added twice, it is called twice.
    void Add(Handler handler) {
        Change([&](auto& list) { list.push_back(std::move(handler)); });
    }

    /// Removes the last handler that equals this one. Does nothing if there is none.
    void Remove(const Handler& handler) {
        Change([&](auto& list) {
            auto last = std::find(list.rbegin(), list.rend(), handler);
            if (last != list.rend())
                list.erase(std::next(last).base());
        });
    }

    /// Adds the handler at the end, after removing all equal ones.
    void AddUnique(Handler handler) {
        Change([&](auto& list) {
            std::erase(list, handler);
            list.push_back(std::move(handler));
        });
    }

    /// Replaces all handlers with this one.
    void Set(Handler handler) { Replace(std::make_shared<const List>(List{std::move(handler)})); }

    void Clear() { Replace(nullptr); }

    bool HasHandlers() const {
        auto list = Snapshot();
        return list && std::ranges::any_of(*list, &Handler::IsAlive);
    }

    /// Calls the handlers in order, on this thread. If a handler throws, the remaining ones aren't called, and the
    /// exception is passed on to the caller.
    void Raise(Args... args) const {
        auto list = Snapshot();
        if (!list)
            return;
        for (auto& handler : *list)
            handler(args...);
    }
    void operator()(Args... args) const { Raise(args...); }

private:
    using List = std::vector<Handler>;

    std::shared_ptr<const List> Snapshot() const {
        std::lock_guard lock(mutex);
        return handlers;
    }

    void Replace(std::shared_ptr<const List> list) {
        std::lock_guard lock(mutex);
        handlers.swap(list);
    }

    template <class Edit>
    void Change(Edit edit) {
        std::shared_ptr<const List> old;
        std::lock_guard lock(mutex);
        auto list = std::make_shared<List>();
        if (handlers)
            std::ranges::copy_if(*handlers, std::back_inserter(*list), &Handler::IsAlive);
        edit(*list);
        old = std::exchange(handlers, std::move(list));
    }

    mutable std::mutex mutex;
    std::shared_ptr<const List> handlers;
};

} // namespace engine
