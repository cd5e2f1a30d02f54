#pragma once

#include "engine/scene/Component.h"
#include "framework/core/Model.h"

#include <concepts>
#include <memory>

namespace framework::core {

/// A thing in a game's scene, with a model of its own: there from its creation on, initialised before its first frame.
/// A T that has its own OnCreated or OnStarted calls these too.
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
