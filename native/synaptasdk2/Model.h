#pragma once

#include "synaptasdk2.h"

#include <map>
#include <string>
#include <vector>

namespace synaptasdk2 {

/// The properties that all simulated sensors of one model share.
struct Model {
    SensorFamily family;
    uint8_t number; ///< number of the model within its family
    const char* name;
    /// Serial number of this model's first simulated sensor. Further sensors get consecutive numbers.
    uint32_t serialNumber;
    SensorVersion version;
    /// The electrodes, in the same order as their values in a sample. Empty for sensors that aren't worn on the head.
    std::vector<EEGChannelId> electrodes;
    std::vector<SensorFeature> features;
    std::vector<SensorCommand> commands;
    std::vector<ParameterInfo> parameters;
    std::map<SensorParameter, int> settings; ///< initial values of parameters, such as the sampling rate

    bool IsBodySensor() const;
    bool IsClinicalAmplifier() const { return family == SensorFamily::SensorLEVantor; }
    /// Returns true for photo-stimulators. Their family is SensorUnknown, because SensorFamily has no value for them.
    bool IsPhotoStimulator() const { return family == SensorFamily::SensorUnknown; }
    bool HasAmpMode() const;
    bool IsSecondGenerationHeadband() const;
    /// Returns true if the first electrode measures brain activity, and the second one muscle activity.
    bool HasMuscleElectrode() const;
    const ParameterInfo* Find(SensorParameter parameter) const;

    /// Returns the model with this number, or the first model of the family if there is none. Returns null if the
    /// family can't be simulated.
    static const Model* Find(SensorFamily family, uint8_t number);
};

const char* ElectrodeName(EEGChannelId electrode);
/// Returns the electrode with this name, or EEGChIdUnknown if there is none.
EEGChannelId ElectrodeByName(const std::string& name);

} // namespace synaptasdk2
