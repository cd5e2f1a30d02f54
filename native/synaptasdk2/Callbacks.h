#pragma once

#include "synaptasdk2.h"

#include <condition_variable>
#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

namespace synaptasdk2 {

/// Identifies a kind of callback. Each has a pair of add and remove functions.
enum class Topic {
    SensorsCallbackScanner,
    MEMSDataCallback,
    AmpModeCallback,
    FPGDataCallback,
    PhotoStimModeCallback,
    PhotoStimSyncStateCallback,
    BatteryCallback,
    BatteryVoltageCallback,
    ConnectionStateCallback,
    SignalCallbackMiotra,
    RespirationCallbackMiotra,
    ElectrodeStateCallbackMiotra,
    EnvelopeDataCallbackMiotra,
    QuaternionDataCallback,
    ResistCallbackVeltra,
    SignalDataCallbackVeltra,
    ResistCallbackHeadband,
    SignalDataCallbackHeadband,
    SignalCallbackVantor,
    ResistCallbackVantor,
    SignalResistCallbackVantor,
    SignalRawCallbackVantor,
    FileStreamReadCallbackVantor,
    SignalCallbackMiotraNext,
    EnvelopeCallbackMiotraNext,
    ElectrodeStateCallbackMiotraNext,
    SignalCallbackVeltra2,
    ResistCallbackVeltra2
};

/// Returns a handle that was never used before.
SdkHandle NewHandle();

/// Runs all callbacks of the library on one thread, one at a time. Holds no lock while they run.
class Callbacks {
public:
    using Function = void (*)();

    Callbacks();

    SdkHandle Add(SdkHandle owner, Topic topic, Function function, void* user);
    /// Waits until the callback has returned, unless called on the callback thread. Afterwards it is never called
    /// again.
    void Remove(SdkHandle registration);
    void RemoveAll(SdkHandle owner);

    /// Post() runs the work on the callback thread later, Run() before it returns.
    void Post(std::function<void()> work);
    void Run(std::function<void()> work);

    /// Calls all callbacks of a topic. Call on the callback thread only. An exception in a callback terminates the
    /// program, because none may cross the C interface.
    template <class Type, class... Args>
    void Raise(SdkHandle owner, Topic topic, Args... args) noexcept {
        std::unique_lock lock(mutex);
        for (SdkHandle id : Listeners(owner, topic)) {
            auto found = registrations.find(id);
            if (found == registrations.end())
                continue;
            Registration target = found->second;
            running.push_back(id);
            lock.unlock();
            reinterpret_cast<Type>(target.function)(owner, args..., target.user);
            lock.lock();
            running.pop_back();
            returned.notify_all();
        }
    }

private:
    struct Registration {
        SdkHandle owner;
        Topic topic;
        Function function;
        void* user;
    };

    std::vector<SdkHandle> Listeners(SdkHandle owner, Topic topic) const;
    void Work();

    // `added` and `finished` are notified often, and without holding the lock. Otherwise a woken thread could preempt
    // the notifying one, and all callers would have to wait for the lock. Separate variables avoid unnecessary
    // wake-ups.
    std::mutex mutex;
    std::condition_variable added; ///< to the queue
    std::condition_variable finished; ///< work that a Run() call waits for
    std::condition_variable returned; ///< from a callback
    std::map<SdkHandle, Registration> registrations;
    std::vector<SdkHandle> running; ///< several if a callback triggers another
    std::deque<std::function<void()>> queue;
    std::thread::id thread;
};

} // namespace synaptasdk2
