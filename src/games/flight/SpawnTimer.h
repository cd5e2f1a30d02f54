#pragma once

namespace games::flight {

/// Says when the next thing is due. It counts only while it is asked.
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
