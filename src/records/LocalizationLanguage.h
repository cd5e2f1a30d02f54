#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// The language of the texts that the user sees.
enum class LocalizationLanguage : uint8_t {
    EN = 0,
    RU = 1,
    OTHER = 2, ///< any other language; a separate language key such as "CH" identifies it
};
BOOST_DESCRIBE_ENUM(LocalizationLanguage, EN, RU, OTHER)

} // namespace records
