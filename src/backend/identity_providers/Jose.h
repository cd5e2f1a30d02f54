#pragma once

#include <jansson.h>

// The headers of José don't contain extern "C".
extern "C" {
#include <jose/b64.h>
#include <jose/jwk.h>
#include <jose/jws.h>
}

#include <memory>

namespace backend {

/// Owns a JSON value that is passed to or returned by José, the library that checks signed tokens.
using JoseValue = std::unique_ptr<json_t, void (*)(json_t*)>;

} // namespace backend
