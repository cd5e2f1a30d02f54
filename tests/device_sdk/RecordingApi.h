#pragma once

#include "device_sdk/ISDKApi.h"

#include <set>
#include <string>
#include <vector>

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"

namespace device_sdk {

/// Records the names of the called operations. All operations except `failing` succeed.
class RecordingApi : public ISDKApi {
public:
    std::vector<std::string> calls;
    std::set<SensorFeature> features;
    std::string failing; ///< name of the operation that fails

#define SDK_COMMAND(Name, entry)                                                                                       \
    uint8_t Name(SdkHandle, OpStatus& status) override { return Answer(#Name, status); }
#define SDK_READ(Name, entry, Type)                                                                                    \
    uint8_t Name(SdkHandle, Type&, OpStatus& status) override { return Answer(#Name, status); }
#define SDK_WRITE(Name, entry, Type)                                                                                   \
    uint8_t Name(SdkHandle, Type, OpStatus& status) override { return Answer(#Name, status); }
#define SDK_COUNT(Name, entry)                                                                                         \
    int32_t Name(SdkHandle) override { return 0; }
#define SDK_TEST(Name, entry, Result, Type)                                                                            \
    Result Name(SdkHandle, Type value) override { return Supports(value); }
#define SDK_RELEASE(Name, entry)                                                                                       \
    void Name(SdkHandle handle) override { calls.push_back(#Name + std::string(handle ? "" : " 0")); }
#define SDK_CALLBACK(Name, Type)                                                                                       \
    uint8_t Add##Name(SdkHandle, Type, SdkHandle& registration, uintptr_t, OpStatus& status) override {                \
        uint8_t result = Answer("Add" #Name, status);                                                                  \
        registration = result;                                                                                         \
        return result;                                                                                                 \
    }                                                                                                                  \
    void Remove##Name(SdkHandle registration) override {                                                               \
        calls.push_back("Remove" #Name + std::string(registration ? "" : " 0"));                                       \
    }
#define SDK_OPERATION(Result, Name, Parameters)                                                                        \
    Result Name Parameters override { return Result(); }
#include "device_sdk/SDKOperations.inc"

private:
    uint8_t Answer(const char* name, OpStatus& status) {
        calls.push_back(name);
        status.Success = failing != name;
        status.Error = status.Success ? 0 : 5;
        return status.Success;
    }
    int8_t Supports(SensorFeature feature) const { return features.contains(feature); }
    int8_t Supports(SensorParameter parameter) const { return parameter == SensorParameter::ParameterBattPower; }
    int8_t Supports(auto) const { return 2; }
};

} // namespace device_sdk

#pragma GCC diagnostic pop
