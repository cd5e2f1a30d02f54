#pragma once

#include <cstdint>

namespace framework::core {

class IModel {
public:
    virtual ~IModel() = default;
    virtual void Init() = 0;
    virtual void Deinit() = 0;
    int32_t Id = 0;
};

/// The state and rules of a game object, separate from its rendering.
class Model : public IModel {
public:
    void Init() override {}
    void Deinit() override {}
};

} // namespace framework::core
