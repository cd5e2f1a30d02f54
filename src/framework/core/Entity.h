#pragma once

#include "engine/scene/Component.h"
#include "framework/core/Model.h"

#include <concepts>
#include <memory>

namespace framework::core {

/// Base class of components that keep the state and the rules of a game object in a separate object, `Model`. This
/// object is created with the component, and initialised before the first frame. A subclass that overrides OnCreated()
/// or OnStarted() must also call the base class's function.
template <std::derived_from<IModel> T>
class Entity : public engine::Component {
public:
    int32_t Id = 0;
    std::shared_ptr<T> Model;

    void OnCreated() override {
        Model = std::make_shared<T>();
        Model->Id = Id;
    }
    void OnStarted() override { Model->Init(); }

private:
    BOOST_DESCRIBE_CLASS(Entity, (engine::Component), (Id), (), ())
};

} // namespace framework::core
