#pragma once

#include <cstddef>

/// Number of memory allocations in this thread so far.
extern thread_local size_t allocations;
