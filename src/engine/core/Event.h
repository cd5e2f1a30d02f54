#pragma once

#include "engine/core/Callback.h"

#include <algorithm>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace engine {

/// An ordered list of callbacks to raise together. Handlers may be added and removed at any time, on any thread, also
/// by a handler that runs: a raise calls those present when it began.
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

    /// The same handler may be added twice and is then called twice.
    void Add(Handler handler) {
        Change([&](auto& list) { list.push_back(std::move(handler)); });
    }

    /// Takes out the last equal one; an unknown handler is no error.
    void Remove(const Handler& handler) {
        Change([&](auto& list) {
            auto last = std::find(list.rbegin(), list.rend(), handler);
            if (last != list.rend())
                list.erase(std::next(last).base());
        });
    }

    /// Afterwards the handler is in the list once, at the end.
    void AddOnce(Handler handler) {
        Change([&](auto& list) {
            std::erase(list, handler);
            list.push_back(std::move(handler));
        });
    }

    /// This handler alone, in place of all.
    void Set(Handler handler) { Replace(std::make_shared<const List>(List{std::move(handler)})); }

    void Clear() { Replace(nullptr); }

    bool HasHandlers() const {
        auto list = Snapshot();
        return list && std::ranges::any_of(*list, &Handler::IsAlive);
    }

    /// Calls the handlers in order, on this thread. An exception ends the raise and reaches the caller.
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
