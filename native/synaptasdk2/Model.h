#pragma once

#include "synaptasdk2.h"

#include <map>
#include <string>
#include <vector>

namespace synaptasdk2 {

/// The properties that all sensors of one model share.
struct Model {
    SensorFamily family;
    uint8_t number; ///< within its family
    const char* name;
    uint32_t serialNumber; ///< of the first device; the others follow
    SensorVersion version;
    /// Electrodes in the order of their samples. Empty for sensors that aren't worn on the head.
    std::vector<EEGChannelId> electrodes;
    std::vector<SensorFeature> features;
    std::vector<SensorCommand> commands;
    std::vector<ParameterInfo> parameters;
    std::map<SensorParameter, int> settings; ///< initial values

    bool IsBody() const;
    bool IsClinical() const { return family == SensorFamily::SensorLEVantor; }
    /// Photo-stimulators belong to a clinical amplifier, and have no family of their own.
    bool IsPhotoStimulator() const { return family == SensorFamily::SensorUnknown; }
    bool HasAmpMode() const;
    bool IsSecondGeneration() const;
    /// Returns whether the first electrode measures EEG and the second one a muscle.
    bool WatchesMuscle() const;
    const ParameterInfo* Find(SensorParameter parameter) const;

    /// Returns the model with this number, or else the first one of the family. Returns null if the family can't be
    /// simulated.
    static const Model* Find(SensorFamily family, uint8_t number);
};

const char* ElectrodeName(EEGChannelId electrode);
/// Returns EEGChIdUnknown for any other name.
EEGChannelId ElectrodeByName(const std::string& name);

} // namespace synaptasdk2
