#pragma once

#include "devices/simulation/FakeFixedSignal.h"

#include <limits>

namespace devices::simulation {

/// A signal that keeps its value when it is started or stopped.
template <class TSignal>
class FakePersistentSignal : public FakeFixedSignalBase<TSignal> {
protected:
    void OnStart() override {}
    void OnStop() override {}
};

template <class TSignal>
class FakeResistSignal : public FakePersistentSignal<TSignal> {
public:
    static constexpr double NORMAL_RESIST = 500000; ///< ohms
    static constexpr double NULL_RESIST = std::numeric_limits<double>::infinity();

    static double GetResist(bool isNormal) { return isNormal ? NORMAL_RESIST : NULL_RESIST; }
};

/// Resistances of a first-generation headband. At first, no electrode has contact.
class FakeVeltraResistSignal : public FakeResistSignal<device_sdk::VeltraResistData> {
public:
    FakeVeltraResistSignal() { SetSignal({NULL_RESIST, NULL_RESIST, NULL_RESIST, NULL_RESIST}); }
};

class FakeVeltra2ResistSignal : public FakeResistSignal<device_sdk::ResistRefChannelsData> {
public:
    FakeVeltra2ResistSignal() { SetSignal({0, {NULL_RESIST, NULL_RESIST, NULL_RESIST, NULL_RESIST}, {}}); }
};

class FakeMiotraElectrodeStateSignal : public FakePersistentSignal<device_sdk::MiotraElectrodeState> {
public:
    FakeMiotraElectrodeStateSignal() { SetSignal(device_sdk::MiotraElectrodeState::ElStDetached); }
};

} // namespace devices::simulation
