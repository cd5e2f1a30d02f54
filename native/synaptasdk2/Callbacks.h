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

/// What a callback is told about; one for each pair of add and remove calls.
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

/// A handle that was never given out before.
SdkHandle NewHandle();

/// The one thread on which every callback of the library runs, one at a time. No lock is held meanwhile.
class Callbacks {
public:
    using Function = void (*)();

    Callbacks();

    SdkHandle Add(SdkHandle owner, Topic topic, Function function, void* user);
    /// Afterwards the callback does not run and never will, unless this is called from inside it.
    void Remove(SdkHandle registration);
    void RemoveAll(SdkHandle owner);

    /// Does the work on the callback thread: later, or before this returns.
    void Post(std::function<void()> work);
    void Run(std::function<void()> work);

    /// For work on the callback thread. An exception out of a callback ends the program: none may cross the interface.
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

    // A woken thread may take the processor from the one that wakes it. Holding the lock then keeps all callers
    // waiting, so the two that happen all the time are woken without it, and nobody in vain.
    std::mutex mutex;
    std::condition_variable added; ///< to the queue
    std::condition_variable finished; ///< work that somebody waits for
    std::condition_variable returned; ///< from a callback
    std::map<SdkHandle, Registration> registrations;
    std::vector<SdkHandle> running; ///< more than one when a callback leads to another
    std::deque<std::function<void()>> queue;
    std::thread::id thread;
};

} // namespace synaptasdk2
