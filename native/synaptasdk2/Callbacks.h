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

/// The kinds of callbacks. For each kind, the library has a function to add a callback, and one to remove it.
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

/// Returns a unique handle. Handles are never reused.
SdkHandle NewHandle();

/// Runs all callbacks of the library on one thread, one at a time. Holds no lock while they run.
class Callbacks {
public:
    using Function = void (*)();

    Callbacks();

    SdkHandle Add(SdkHandle owner, Topic topic, Function function, void* user);
    /// Removes a callback, so that it isn't called again. If it is running on another thread, waits for it to return.
    void Remove(SdkHandle registration);
    void RemoveAll(SdkHandle owner);

    /// Post() and Run() call `work` on the callback thread. Post() returns immediately, Run() after `work` has ended.
    void Post(std::function<void()> work);
    void Run(std::function<void()> work);

    /// Calls all callbacks of a topic. Call on the callback thread only. An exception in a callback terminates the
    /// program, because exceptions must not cross the C interface.
    template <class Type, class... Args>
    void Raise(SdkHandle owner, Topic topic, Args... args) noexcept {
        std::unique_lock lock(mutex);
        for (SdkHandle id : Listeners(owner, topic)) {
            auto found = registrations.find(id);
            if (found == registrations.end())
                continue;
            Registration target = found->second;
            runningCallbacks.push_back(id);
            lock.unlock();
            reinterpret_cast<Type>(target.function)(owner, args..., target.user);
            lock.lock();
            runningCallbacks.pop_back();
            callbackReturned.notify_all();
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
    void RunQueue();

    // Release the mutex before notifying `workAdded` or `workFinished`. Otherwise, the notifying thread could be
    // preempted while holding the mutex, which would block all callers.
    std::mutex mutex;
    std::condition_variable workAdded;
    std::condition_variable workFinished; ///< notified when the work of a Run() call has ended
    std::condition_variable callbackReturned;
    std::map<SdkHandle, Registration> registrations;
    /// There can be several, because a callback can call a library function that runs another callback.
    std::vector<SdkHandle> runningCallbacks;
    std::deque<std::function<void()>> queue;
    std::thread::id callbackThreadId;
};

} // namespace synaptasdk2
