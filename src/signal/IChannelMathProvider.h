#pragma once

#include "records/MethodType.h"

#include <vector>

namespace signals {

/// Computes a value from a sensor's signal, for example the user's attention or muscle activity. Each implementation
/// supports only some of the training methods.
class IChannelMathProvider {
public:
    virtual ~IChannelMathProvider() = default;

    virtual bool IsInited() const = 0;
    virtual int ResultFreq() const = 0; ///< nominal number of values per second; 0 after Deinit()
    virtual const std::vector<records::MethodType>& SupportedMethods() const = 0;
    virtual bool IsMethodSupported(records::MethodType method) const = 0;
    virtual void Deinit() = 0;
    virtual bool IsDataWindowFilled() const = 0; ///< true once there is enough signal for meaningful values
    virtual void ResetOutCallbacks() = 0;
};

/// Receives the signal that an IChannelMathProvider analyses. Each provider implements this interface for the type of
/// input that it accepts.
template <class TInputData>
class IMathInput {
public:
    virtual ~IMathInput() = default;
    virtual void ProcessData(const TInputData& input) = 0;
};

} // namespace signals
