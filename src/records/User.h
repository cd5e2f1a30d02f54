#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace records {

enum class UserRole : uint8_t {
    STD = 0,
    PRM = 1,
    ADM = 2,
};
BOOST_DESCRIBE_ENUM(UserRole, STD, PRM, ADM)

/// The user's sign-in method.
enum class AuthType : uint8_t {
    NONE = 0,
    EMAIL = 1,
    GOOGLE = 2,
    APPLE = 3,
    FACEBOOK = 4,
    LOCAL = 5,
};
BOOST_DESCRIBE_ENUM(AuthType, NONE, EMAIL, GOOGLE, APPLE, FACEBOOK, LOCAL)

/// The signed-in user.
struct User {
    std::string id;
    std::string name;
    std::string email;
    std::string login;
    std::string photoURL;
    UserRole role = UserRole::STD;
    AuthType authSystem = AuthType::NONE;

    bool operator==(const User&) const = default;
};
BOOST_DESCRIBE_STRUCT(User, (), (id, name, email, login, photoURL, role, authSystem))

} // namespace records
