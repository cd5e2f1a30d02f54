#pragma once

#include "records/MethodType.h"

#include <vector>

namespace signals {

/// Computes the player's value from a signal, for some of the methods.
class IChannelMathProvider {
public:
    virtual ~IChannelMathProvider() = default;

    virtual bool IsInited() const = 0;
    virtual int ResultFreq() const = 0; ///< values per second; 0 after Deinit()
    virtual const std::vector<records::MethodType>& SupportedMethods() const = 0;
    virtual bool IsMethodSupported(records::MethodType method) const = 0;
    virtual void Deinit() = 0;
    virtual bool IsDataWindowFilled() const = 0; ///< true once there is enough signal for meaningful values
    virtual void ResetOutCallbacks() = 0;
};

/// Implemented by math providers that accept this type of input.
template <class TInputData>
class IMathInput {
public:
    virtual ~IMathInput() = default;
    virtual void ProcessData(const TInputData& input) = 0;
};

} // namespace signals
