#pragma once

#include "device_sdk/SDKRecords.h"
#include "engine/core/Event.h"

#include <memory>

namespace device_sdk {

class IScanner;
class ISensor;

/// Sensor and scanner events, raised on the library's thread. Main-thread objects must subscribe through
/// engine::RelayToMainThread. The first argument is the sender.
template <class... Args>
using SensorEvent = engine::Event<const std::shared_ptr<ISensor>&, Args...>;

using SensorsChanged = engine::Event<const std::shared_ptr<IScanner>&, const std::vector<SensorInfo>&>;
using BatteryChanged = SensorEvent<int32_t>;
using SensorStateChanged = SensorEvent<SensorState>;
using SensorAmpModeChanged = SensorEvent<SensorAmpMode>;
using MEMSDataRecived = SensorEvent<const std::vector<MEMSData>&>;
using FPGDataRecived = SensorEvent<const std::vector<FPGData>&>;
using QuaternionDataRecived = SensorEvent<const std::vector<QuaternionData>&>;
using VeltraResistDataRecived = SensorEvent<const VeltraResistData&>;
using VeltraSignalDataRecived = SensorEvent<const std::vector<VeltraSignalData>&>;
using MiotraSignalDataRecived = SensorEvent<const std::vector<MiotraSignalData>&>;
using MiotraRespirationDataRecived = SensorEvent<const std::vector<MiotraRespirationData>&>;
using MiotraElectrodeStateChanged = SensorEvent<MiotraElectrodeState>;
using MiotraEnvelopeDataRecived = SensorEvent<const std::vector<MiotraEnvelopeData>&>;
using MiotraNextChannelDataRecived = SensorEvent<const std::vector<MiotraNextChannelData>&>;
using Veltra2SignalDataRecived = SensorEvent<const std::vector<SignalChannelsData>&>;
using Veltra2ResistDataRecived = SensorEvent<const std::vector<ResistRefChannelsData>&>;
using VantorSignalDataRecived = SensorEvent<const std::vector<SignalChannelsData>&>;
using VantorResistDataRecived = SensorEvent<const std::vector<ResistChannelsData>&>;
using VantorSignalResistDataRecived =
    SensorEvent<const std::vector<SignalChannelsData>&, const std::vector<ResistChannelsData>&>;
using VantorSignalRawDataRecived = SensorEvent<const std::vector<uint8_t>&>;
using VantorFileStreamReadRecived = SensorEvent<const std::vector<SensorFileData>&>;
using SensorStimulModeChanged = SensorEvent<SensorStimulMode>;
using SensorStimulSyncStateChanged = SensorEvent<SensorStimulSyncState>;

} // namespace device_sdk
