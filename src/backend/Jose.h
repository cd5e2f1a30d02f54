#pragma once

#include <jansson.h>

// Its headers are written for C alone.
extern "C" {
#include <jose/b64.h>
#include <jose/jwk.h>
#include <jose/jws.h>
}

#include <memory>

namespace backend {

/// A JSON value of the library that makes and checks signed tokens.
using JoseValue = std::unique_ptr<json_t, void (*)(json_t*)>;

} // namespace backend
