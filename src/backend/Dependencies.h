#pragma once

#include "backend/Desk.h"
#include "backend/IDependencies.h"

namespace backend {

/// Checks the database, which is all that the embedded backend depends on.
class Dependencies : public IDependencies {
public:
    explicit Dependencies(std::shared_ptr<Desk> desk) : desk(std::move(desk)) {}

    void CheckAndFix(Done done) override {
        const auto check = [isChecked = isChecked](Database& database) {
            if (!std::exchange(*isChecked, true))
                database.Check(); // throws Damage, and then Desk repairs the database
        };
        desk->Do(check, std::move(done));
    }

private:
    std::shared_ptr<Desk> desk;
    std::shared_ptr<bool> isChecked = std::make_shared<bool>(false); ///< backend thread only
};

} // namespace backend
