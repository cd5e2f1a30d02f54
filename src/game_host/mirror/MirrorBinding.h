#pragma once

#include "game_host/mirror/Mirror.h"

namespace game_host {

enum class MirrorSource { Closeness, Flow, Journey };
BOOST_DESCRIBE_ENUM(MirrorSource, Closeness, Flow, Journey)

/// Base of what follows the scene's mirror. Where the source is at `start` or below, its object shows `from`; at `end`
/// and above, `to`. So one thing can come after the other. From the one to the other takes half a second at least:
/// nothing flashes.
class MirrorBinding : public engine::Component {
public:
    MirrorSource source = MirrorSource::Closeness;
    float start = 0, end = 1;

    void OnEnabled() override; ///< what comes in the middle of a frame is drawn before it starts
    void OnStarted() override { mirror = Mirror::Find(); }
    void OnFrame(float seconds) override;

protected:
    virtual void Apply(float part) = 0; ///< 0: from, 1: to

private:
    float Value() const;

    static constexpr float quickest = 2; ///< of the whole way, a second

    engine::Ref<Mirror> mirror;
    float shown = 0;

    BOOST_DESCRIBE_CLASS(MirrorBinding, (Component), (source, start, end), (), ())
};

} // namespace game_host
