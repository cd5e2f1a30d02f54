#pragma once

namespace games::flight {

/// Reports when the next object is due. Time passes only in calls to IsDue().
class SpawnTimer {
public:
    bool IsDue(float seconds, float interval) {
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
