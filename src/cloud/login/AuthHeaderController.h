#pragma once

#include "engine/scene/Object.h"

namespace cloud {

/// Shows this edition's header on the login screens, and hides the headers of the application's other editions.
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
