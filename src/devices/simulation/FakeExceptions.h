#pragma once

#include <exception>
#include <stdexcept>
#include <string>

namespace devices::simulation {

/// Thrown for operations that the simulated sensors don't support. InnerException is the exception that caused
/// it, or null.
class FakeException : public std::logic_error {
public:
    explicit FakeException(const std::string& message = {}, std::exception_ptr inner = nullptr)
        : std::logic_error(message), InnerException(std::move(inner)) {}

    const std::exception_ptr InnerException;
};

class FakeSynaptaSDKException : public FakeException {
    using FakeException::FakeException;
};

class FakeSensorNotSupportedException : public FakeException {
    using FakeException::FakeException;
};

class FakeSensorNotImplException : public FakeException {
    using FakeException::FakeException;
};

} // namespace devices::simulation
