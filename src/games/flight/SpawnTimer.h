#pragma once

namespace games::flight {

/// Determines when the next object appears. Its time advances only when IsDue() is called.
class SpawnTimer {
public:
    bool Advance(float seconds, float interval) {
        time += seconds;
        if (time <= interval)
            return false;
        time = 0;
        return true;
    }
    void Reset() { time = 0; }

private:
    float time = 0;
};

} // namespace games::flight
