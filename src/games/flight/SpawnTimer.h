#pragma once

namespace games::flight {

/// Determines when the next object appears.
class SpawnTimer {
public:
    /// Returns true if the next object is due, and then starts the interval again.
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
