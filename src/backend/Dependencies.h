#pragma once

#include "backend/Desk.h"
#include "backend/IDependencies.h"

namespace backend {

/// The embedded backend needs nothing but a sound database.
class Dependencies : public IDependencies {
public:
    explicit Dependencies(std::shared_ptr<Desk> desk) : desk(std::move(desk)) {}

    void CheckAndFix(Done done) override {
        const auto check = [isChecked = isChecked](Database& database) {
            if (!std::exchange(*isChecked, true))
                database.Check(); // the desk mends it
        };
        desk->Do(check, std::move(done));
    }

private:
    std::shared_ptr<Desk> desk;
    std::shared_ptr<bool> isChecked = std::make_shared<bool>(false); ///< the backend's thread has it alone
};

} // namespace backend
