#pragma once

#include "engine/core/Files.h"

#include <ctime>

/// Another time zone for the length of a test.
class TimeZone {
public:
    static constexpr const char* berlin = "CET-1CEST,M3.5.0,M10.5.0/3";

    explicit TimeZone(const char* name) : before(engine::GetEnvironment("TZ")) { Use(name); }
    ~TimeZone() { Use(before); }

private:
    static void Use(const std::optional<std::string>& name) {
        engine::SetEnvironment("TZ", name);
        tzset();
    }

    std::optional<std::string> before;
};
