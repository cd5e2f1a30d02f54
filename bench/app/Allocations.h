#pragma once

#include <cstddef>

/// How often this thread has taken memory so far.
extern thread_local size_t allocations;
