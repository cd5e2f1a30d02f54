#pragma once

#include "framework/Signal.h"
#include "framework/states/Event.h"

#include <array>

namespace framework {

/// An event that is triggered by a signal, as long as the event is enabled. The signal must outlive the proxy.
template <class... Args>
class SignalProxy : public Event {
public:
    explicit SignalProxy(Signal<Args...>* signal) : signal(signal) {}

    void Enable() override {
        if (signal)
            signal->Add({this, &SignalProxy::Invoke});
    }

    void Disable() override {
        if (signal)
            signal->Remove({this, &SignalProxy::Invoke});
    }

    void Invoke(Args... args) {
        const std::array<std::any, sizeof...(Args)> list{std::any(std::decay_t<Args>(args))...};
        InvokeAction(list);
    }

    void Shutdown() override {
        Event::Shutdown();
        Disable();
        signal = nullptr;
    }

private:
    Signal<Args...>* signal;
};

} // namespace framework
