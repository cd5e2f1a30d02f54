#include "backend/interfaces/Backend.h"

namespace backend {

Backend Backend::current;

} // namespace backend
