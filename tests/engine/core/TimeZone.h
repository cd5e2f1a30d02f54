#pragma once

#include "engine/core/Files.h"

/// Sets the time zone until this object is destroyed.
class TimeZone {
public:
    static constexpr const char* berlin = "CET-1CEST,M3.5.0,M10.5.0/3";

    explicit TimeZone(const char* name) : before(engine::GetEnvironment("TZ")) { engine::SetEnvironment("TZ", name); }
    ~TimeZone() { engine::SetEnvironment("TZ", before); }

private:
    std::optional<std::string> before;
};
