#pragma once

#include "synaptasdk2.h"

#include <map>
#include <string>
#include <vector>

namespace synaptasdk2 {

/// What all sensors of one kind have in common.
struct Model {
    SensorFamily family;
    uint8_t number; ///< within its family
    const char* name;
    uint32_t serialNumber; ///< of the first one built
    SensorVersion version;
    std::vector<EEGChannelId> electrodes; ///< by their position in a sample; none but on a head
    std::vector<SensorFeature> features;
    std::vector<SensorCommand> commands;
    std::vector<ParameterInfo> parameters;
    std::map<SensorParameter, int> settings; ///< as delivered

    bool IsBody() const;
    bool IsClinical() const { return family == SensorFamily::SensorLEVantor; }
    /// It belongs to a clinical amplifier, and has no family of its own.
    bool IsPhotoStimulator() const { return family == SensorFamily::SensorUnknown; }
    bool HasAmpMode() const;
    bool IsSecondGeneration() const;
    /// One channel of brain signal, and one of muscle signal in place of the second electrode.
    bool WatchesMuscle() const;
    const ParameterInfo* Find(SensorParameter parameter) const;

    /// The kind with this number, or the family's first; null for a family that can't be simulated.
    static const Model* Find(SensorFamily family, uint8_t number);
};

const char* ElectrodeName(EEGChannelId electrode);
/// Unknown for any other name.
EEGChannelId ElectrodeByName(const std::string& name);

} // namespace synaptasdk2
