#pragma once

#include "engine/core/Guid.h"

namespace devices::simulation {

/// Base class of simulated scanners and sensors, which FakeSynaptaSDKInstance registers by ID.
class FakeObjectBase {
public:
    explicit FakeObjectBase(engine::Guid id) : Id(id) {}
    virtual ~FakeObjectBase() = default;

    virtual void Update() = 0;
    virtual void Deinit() = 0;

    engine::Guid Id;
};

} // namespace devices::simulation
