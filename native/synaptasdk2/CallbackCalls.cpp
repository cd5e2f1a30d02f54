#include "Calls.h"

namespace synaptasdk2 {

template <class Type>
static uint8_t Add(SdkHandle owner, Topic topic, Type callback, SdkHandle* registration, void* user, OpStatus* status) {
    return Try(status, [&] {
        if (!registration)
            throw badArgument;
        *registration =
            Simulation::Get().AddCallback(owner, topic, reinterpret_cast<Callbacks::Function>(callback), user);
    });
}

static void Remove(SdkHandle registration) {
    if (registration)
        Try(nullptr, [&] { Simulation::Get().callbacks.Remove(registration); });
}

#define CALLBACK(name, Type)                                                                                           \
    uint8_t add##name(SdkHandle owner, Type callback, SdkHandle* registration, void* user, OpStatus* status) {         \
        return Add(owner, Topic::name, callback, registration, user, status);                                          \
    }                                                                                                                  \
    void remove##name(SdkHandle registration) {                                                                        \
        Remove(registration);                                                                                          \
    }

CALLBACK(SensorsCallbackScanner, SensorsCallbackScanner)
CALLBACK(MEMSDataCallback, MEMSDataCallbackSensor)
CALLBACK(AmpModeCallback, AmpModeCallbackSensor)
CALLBACK(FPGDataCallback, FPGDataCallbackSensor)
CALLBACK(PhotoStimModeCallback, StimulModeCallbackSensor)
CALLBACK(PhotoStimSyncStateCallback, StimulSyncStateCallbackSensor)
CALLBACK(BatteryCallback, BatteryCallbackSensor)
CALLBACK(BatteryVoltageCallback, BatteryVoltageCallbackSensor)
CALLBACK(ConnectionStateCallback, ConnectionStateCallbackSensor)
CALLBACK(SignalCallbackMiotra, SignalCallbackMiotraSensor)
CALLBACK(RespirationCallbackMiotra, RespirationCallbackMiotraSensor)
CALLBACK(ElectrodeStateCallbackMiotra, ElectrodeStateCallbackMiotraSensor)
CALLBACK(EnvelopeDataCallbackMiotra, EnvelopeDataCallbackMiotraSensor)
CALLBACK(QuaternionDataCallback, QuaternionDataCallbackSensor)
CALLBACK(ResistCallbackVeltra, ResistCallbackVeltraSensor)
CALLBACK(SignalDataCallbackVeltra, SignalDataCallbackVeltraSensor)
CALLBACK(ResistCallbackHeadband, ResistCallbackHeadbandSensor)
CALLBACK(SignalDataCallbackHeadband, SignalDataCallbackHeadbandSensor)
CALLBACK(SignalCallbackVantor, SignalCallbackVantorSensor)
CALLBACK(ResistCallbackVantor, ResistCallbackVantorSensor)
CALLBACK(SignalResistCallbackVantor, SignalResistCallbackVantorSensor)
CALLBACK(SignalRawCallbackVantor, SignalRawCallbackVantorSensor)
CALLBACK(FileStreamReadCallbackVantor, FileStreamReadCallbackVantorSensor)
CALLBACK(SignalCallbackMiotraNext, SignalCallbackMiotraNextSensor)
CALLBACK(EnvelopeCallbackMiotraNext, EnvelopeCallbackMiotraNextSensor)
CALLBACK(ElectrodeStateCallbackMiotraNext, ElectrodeStateCallbackMiotraSensor)
CALLBACK(SignalCallbackVeltra2, SignalCallbackVeltra2Sensor)
CALLBACK(ResistCallbackVeltra2, ResistCallbackVeltra2Sensor)

} // namespace synaptasdk2
