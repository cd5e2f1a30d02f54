#pragma once

#include "engine/scene/Routine.h"

namespace framework::core {

class IManager {
public:
    virtual ~IManager() = default;
    virtual void Init() = 0;
    virtual engine::Routine InitAsync() = 0;
    virtual void Deinit() = 0;
};

class Manager : public IManager {};

} // namespace framework::core
