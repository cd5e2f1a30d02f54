#pragma once

#include "native_math/NativeLibAttribute.h"

#include <array>
#include <atomic>
#include <exception>
#include <memory>

namespace native_math {

/// Puts the libraries in front of `PATH`, and gives the index of the binding that serves this platform.
size_t SelectBinding(NativePlatformType type);

/// The one binding of a library, chosen at the first use. A failed choice stays failed.
template <class Interface, class Table>
class BindingSelection {
public:
    static Interface& Inst() {
        if (auto* other = replacement.load())
            return *other;
        // Never destroyed: objects of the library may outlive everything else.
        static auto* choice = new BindingSelection;
        if (choice->error)
            std::rethrow_exception(choice->error);
        return *choice->binding;
    }

    /// Another one from here on, for tests; null returns to the choice.
    static void Replace(Interface* other) { replacement = other; }

private:
    BindingSelection() {
        try {
            binding = Table::Create(SelectBinding(engine::Platform::Type()));
        } catch (...) {
            error = std::current_exception();
        }
    }

    static inline std::atomic<Interface*> replacement = nullptr;
    std::unique_ptr<Interface> binding;
    std::exception_ptr error;
};

/// Makes the binding for an index: one class for each platform that has a library.
template <class Interface, template <NativePlatformType> class Binding>
struct BindingTable {
    static std::unique_ptr<Interface> Create(size_t index) {
        using enum NativePlatformType;
        constexpr std::array makers{Make<WinX86>,     Make<WinX64>,     Make<WinArm>,       Make<WinArm64>,
                                    Make<OSX>,        Make<Default>,    Make<AndroidARMv7>, Make<AndroidARMv8>,
                                    Make<AndroidX86>, Make<AndroidX64>, Make<LinuxX86>,     Make<LinuxX64>};
        return makers.at(index)();
    }

private:
    template <NativePlatformType type>
    static std::unique_ptr<Interface> Make() {
        return std::make_unique<Binding<type>>();
    }
};

} // namespace native_math
