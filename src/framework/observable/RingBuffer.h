#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"

#include <algorithm>
#include <cstdint>
#include <span>
#include <vector>

namespace framework {

/// A ring buffer that overwrites its oldest item when it is full. Its own thread passes new items to the handlers of
/// dataChanged.
///
/// An item's position is a number that increases by one with each added item. The buffer contains the positions from
/// `tail` to `head` - 1. Only one thread may add items.
template <class T>
class RingBuffer {
public:
    /// Interval of the dataChanged events while items are being added, in milliseconds.
    static constexpr int FREQUENCY_INVOKE_MAX_MS = 30;

    explicit RingBuffer(int32_t maxSize) : maxSize(std::max(maxSize, 1)), buffer(this->maxSize) {}
    RingBuffer(const RingBuffer&) = delete;

    /// Passes the items added since the previous event, oldest first. If some of them have already been overwritten,
    /// all of them are skipped. Raised on the buffer's own thread. The destructor waits for this thread.
    engine::Event<RingBuffer&, const std::vector<T>&> dataChanged;

    void add(const T& item) { add(std::span<const T>(&item, 1)); }

    void add(std::span<const T> items) {
        if (items.empty())
            return;
        {
            std::lock_guard lock(mutex);
            Store(items);
        }
        ScheduleNotification();
    }

    /// Returns the number of items added since clear(). The result may be too small or too large if a single call of
    /// add() has added `maxSize` or more items.
    int32_t totalLength() const {
        std::lock_guard lock(mutex);
        return head;
    }

    bool isEmpty() const {
        std::lock_guard lock(mutex);
        return head == tail;
    }

    /// Passes new items to the handlers of dataChanged now, on this thread. Call it only on the thread that adds items.
    void FlushNotifications() {
        worker.Stop();
        Notify();
    }

    void clear() {
        std::lock_guard lock(mutex);
        head = tail = lastPt = 0;
    }

    /// Returns the newest item, or a default-constructed one if the buffer is empty.
    T getTop() const {
        std::lock_guard lock(mutex);
        return head == tail ? T{} : buffer[(head - 1) % maxSize];
    }

    /// Returns up to `length` items, starting at position `from`. Sets `length` to the number of returned items.
    std::vector<T> ReadBuf(int32_t from, int32_t& length) const {
        std::lock_guard lock(mutex);
        auto items = Read(from, length);
        length = int32_t(items.size());
        return items;
    }

    std::vector<T> ReadBufFull() const {
        std::lock_guard lock(mutex);
        return Read(tail, head - tail);
    }

private:
    void Store(std::span<const T> items) {
        const auto count = int32_t(std::min<size_t>(items.size(), maxSize));
        if (items.size() >= size_t(maxSize))
            head += (maxSize - head % maxSize) % maxSize; // new items replace all old ones, starting at `buffer[0]`
        for (const T& item : items.last(count))
            buffer[head++ % maxSize] = item;
        tail = std::max(head - maxSize, 0);
    }

    std::vector<T> Read(int32_t from, int32_t length) const {
        std::vector<T> items;
        if (length <= 0 || from < tail || from >= head)
            return items;
        const int32_t count = std::min(length, head - from);
        items.reserve(count);
        for (int32_t position = from; position < from + count; ++position)
            items.push_back(buffer[position % maxSize]);
        return items;
    }

    void ScheduleNotification() {
        if (!dataChanged.HasHandlers())
            return;
        std::lock_guard lock(mutex);
        needUpd = true;
        if (worker.IsStarted())
            return;
        worker = engine::WorkerThread("ring", [this](std::stop_token stop) {
            do
                Notify();
            while (engine::Clock::Get().Sleep(FREQUENCY_INVOKE_MAX_MS * 0.001, stop));
        });
    }

    void Notify() {
        std::vector<T> batch;
        {
            std::lock_guard lock(mutex);
            if (!std::exchange(needUpd, false))
                return;
            batch = Read(lastPt, head - lastPt);
            lastPt = head;
        }
        if (!batch.empty())
            engine::RunGuarded("[RingBuffer] A handler of dataChanged failed",
                               [&] { dataChanged.Raise(*this, batch); });
    }

    const int32_t maxSize;
    mutable std::mutex mutex; ///< never held while handlers run
    std::vector<T> buffer;
    int32_t head = 0; ///< position after the newest item
    int32_t tail = 0; ///< position of the oldest item
    int32_t lastPt = 0; ///< position of the first item that the handlers of dataChanged haven't received yet
    bool needUpd = false;
    engine::WorkerThread worker; ///< declared last, so that it stops before the other members are destroyed
};

} // namespace framework
