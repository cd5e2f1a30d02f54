#include "ui/shell/navigation/BiofeedbackUISignals.h"

#include "framework/ApplicationSignals.h"

#include <boost/mp11.hpp>

namespace ui::shell {

BiofeedbackUISignals::Signal* BiofeedbackUISignals::Find(std::string_view name) {
    if (name == "AppBack")
        return &framework::ApplicationSignals::Instance().AppBack;
    Signal* found = nullptr;
    using Signals = boost::describe::describe_members<BiofeedbackUISignals, boost::describe::mod_public>;
    boost::mp11::mp_for_each<Signals>([&](auto signal) {
        if (name == signal.name)
            found = &(Instance().*signal.pointer);
    });
    return found;
}

} // namespace ui::shell
