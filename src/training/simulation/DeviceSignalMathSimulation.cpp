#include "training/simulation/DeviceSignalMathSimulation.h"

#include "devices/DeviceSimulator.h"

namespace training::simulation {

void DeviceSignalMathSimulation::OnStarted() {
    OnClick(setSignalArtifactBtn, this, &DeviceSignalMathSimulation::SendSignalArtifact);
    OnClick(setSignalStateBtn, this, &DeviceSignalMathSimulation::SendSignalState);
    OnClick(setSpectrumSignalStateBtn, this, &DeviceSignalMathSimulation::SendSpectrumSignalState);
    auto* manager = DeviceManager::Instance();
    bool isSorel = manager && manager->IsCurrentDeviceVLSorel();
    bool tellsState = manager && (manager->IsDeviceInfoForVlBlack() || manager->IsDeviceInfoForHeadband() ||
                                  manager->IsDeviceInfoForVl2());
    Show(setSpectrumSignalStateBtn, isSorel);
    Show(setSignalStateBtn, tellsState && !isSorel);
}

void DeviceSignalMathSimulation::SendSignalArtifact() {
    artifactActive = !artifactActive;
    Simulator().SetMathSignalArtifact(artifactActive);
}

void DeviceSignalMathSimulation::SendSignalState() {
    signalStateNormal = !signalStateNormal;
    Simulator().SetMathSignalQuality(signalStateNormal ? devices::ESignalState::SIGNAL_QUALITY_NORMAL
                                                       : devices::ESignalState::SIGNAL_QUALITY_POOR);
}

void DeviceSignalMathSimulation::SendSpectrumSignalState() {
    spectrumSignalStateNormal = !spectrumSignalStateNormal;
    Simulator().SetMathSpectrumValue(spectrumSignalStateNormal ? 0.0115 : -0.0085);
}

} // namespace training::simulation
