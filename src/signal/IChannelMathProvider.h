#pragma once

#include "records/MethodType.h"

#include <vector>

namespace signals {

/// Mathematics that turn a signal into the trained value of some methods.
class IChannelMathProvider {
public:
    virtual ~IChannelMathProvider() = default;

    virtual bool IsInited() const = 0;
    virtual int ResultFreq() const = 0; ///< values a second; 0 after Deinit
    virtual const std::vector<records::MethodType>& SupportedMethods() const = 0;
    virtual bool IsMethodSupported(records::MethodType method) const = 0;
    virtual void Deinit() = 0;
    virtual bool IsDataWindowFilled() const = 0; ///< enough signal has passed for values that mean something
    virtual void ResetOutCallbacks() = 0;
};

/// Mathematics that take this kind of input.
template <class TInputData>
class IMathInput {
public:
    virtual ~IMathInput() = default;
    virtual void ProcessData(const TInputData& input) = 0;
};

} // namespace signals
