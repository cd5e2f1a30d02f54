#include "backend/Backend.h"

namespace backend {

Backend Backend::current;

} // namespace backend
