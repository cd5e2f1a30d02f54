#pragma once

#include "native_math/NativeLibAttribute.h"

#include <array>
#include <atomic>
#include <exception>
#include <memory>

namespace native_math {

/// Returns the index to pass to BindingFactory::Create() for the platform `type`. Throws std::runtime_error if this
/// platform isn't supported. On Windows and Linux, also adds the library folder to the environment variable PATH.
size_t SelectBindingIndex(NativePlatformType type);

/// Creates a library's binding for the current platform on first use. If that fails, every call to Inst() throws the
/// same exception.
template <class Interface, class Factory>
class BindingSelection {
public:
    static Interface& Inst() {
        if (auto* other = replacement.load())
            return *other;
        // Never destroyed, because objects of the library may live until the process ends.
        static auto* choice = new BindingSelection;
        if (choice->error)
            std::rethrow_exception(choice->error);
        return *choice->binding;
    }

    /// Replaces the binding in tests. Null restores the original one.
    static void Replace(Interface* other) { replacement = other; }

private:
    BindingSelection() {
        try {
            binding = Factory::Create(SelectBindingIndex(engine::Platform::Type()));
        } catch (...) {
            error = std::current_exception();
        }
    }

    static inline std::atomic<Interface*> replacement = nullptr;
    std::unique_ptr<Interface> binding;
    std::exception_ptr error;
};

/// Creates a library's binding for one of the supported platforms. Create() requires the index that
/// SelectBindingIndex() returned.
template <class Interface, template <NativePlatformType> class Binding>
struct BindingFactory {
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
