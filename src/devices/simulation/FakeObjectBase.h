#pragma once

#include "engine/core/Guid.h"

namespace devices::simulation {

/// A simulated scanner or sensor, as the registry knows it.
class FakeObjectBase {
public:
    explicit FakeObjectBase(engine::Guid id) : Id(id) {}
    virtual ~FakeObjectBase() = default;

    virtual void Update() = 0;
    virtual void Deinit() = 0;

    engine::Guid Id;
};

} // namespace devices::simulation
