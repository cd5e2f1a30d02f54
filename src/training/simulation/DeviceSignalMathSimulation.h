#pragma once

#include "training/simulation/Panels.h"

namespace training::simulation {

/// Panel with buttons that disturb the simulated signal, for example with artifacts or poor electrode contact.
class DeviceSignalMathSimulation : public engine::Component {
public:
    engine::Ref<widgets::Button> setSignalArtifactBtn, setSpectrumSignalStateBtn, setSignalStateBtn;

    void SendSignalArtifact();
    void SendSignalState();
    void SendSpectrumSignalState();

    void OnStarted() override;

private:
    bool artifactActive = false;
    bool spectrumSignalStateNormal = true;
    bool signalStateNormal = true;

    BOOST_DESCRIBE_CLASS(DeviceSignalMathSimulation, (Component),
                         (setSignalArtifactBtn, setSpectrumSignalStateBtn, setSignalStateBtn), (), ())
};

} // namespace training::simulation
