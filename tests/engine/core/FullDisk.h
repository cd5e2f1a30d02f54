#pragma once

#include <sys/resource.h>

#include <csignal>

/// Simulates a full disk: while this object exists, no file can become larger than `maxBytes`. FreeSpace() still
/// returns the real disk's free space.
class FullDisk {
public:
    explicit FullDisk(rlim_t maxBytes = 0) {
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        const rlimit limit{maxBytes, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
    FullDisk(const FullDisk&) = delete;

private:
    rlimit before{};
};
