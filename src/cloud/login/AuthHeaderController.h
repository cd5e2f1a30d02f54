#pragma once

#include "engine/scene/Object.h"

namespace cloud {

/// Shows the login screens' header for this edition of the application.
class AuthHeaderController : public engine::Component {
public:
    engine::Ref<engine::Object> HeaderVAVMiotraOrAll, HeaderVAVVeltra, HeaderVAVPravel, HeaderVAVAvenor;

    void OnStarted() override {
        for (const auto* header : {&HeaderVAVMiotraOrAll, &HeaderVAVVeltra, &HeaderVAVPravel, &HeaderVAVAvenor})
            if (*header)
                (*header)->SetActive(header == &HeaderVAVVeltra);
    }

private:
    BOOST_DESCRIBE_CLASS(AuthHeaderController, (Component),
                         (HeaderVAVMiotraOrAll, HeaderVAVVeltra, HeaderVAVPravel, HeaderVAVAvenor), (), ())
};

} // namespace cloud
