#pragma once

#include <jansson.h>

// The library's headers have no extern "C".
extern "C" {
#include <jose/b64.h>
#include <jose/jwk.h>
#include <jose/jws.h>
}

#include <memory>

namespace backend {

/// A JSON value of José, the library that checks signed tokens.
using JoseValue = std::unique_ptr<json_t, void (*)(json_t*)>;

} // namespace backend
