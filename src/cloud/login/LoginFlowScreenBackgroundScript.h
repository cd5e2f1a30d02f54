#pragma once

#include "engine/scene/Component.h"
#include "widgets/Image.h"

namespace cloud {

/// Sets the login screens' background for this edition of the application.
class LoginFlowScreenBackgroundScript : public engine::Component {
public:
    engine::MaterialRef material_VAVMioOrAll, material_VAVVeltra, material_VAVPvl, material_VAVAvr;
    engine::Ref<widgets::Image> textureBG;

    void OnCreated() override {
        if (textureBG)
            textureBG->material = material_VAVVeltra;
    }

private:
    BOOST_DESCRIBE_CLASS(LoginFlowScreenBackgroundScript, (Component),
                         (material_VAVMioOrAll, material_VAVVeltra, material_VAVPvl, material_VAVAvr, textureBG), (),
                         ())
};

} // namespace cloud
