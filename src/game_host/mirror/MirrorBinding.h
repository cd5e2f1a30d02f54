#pragma once

#include "game_host/mirror/Mirror.h"

namespace game_host {

enum class MirrorSource { Closeness, Flow, Journey };
BOOST_DESCRIBE_ENUM(MirrorSource, Closeness, Flow, Journey)

/// Base of components that show a value of the scene's mirror. While the source rises from `start` to `end`, the object
/// changes from `from` to `to`. With different ranges, effects can follow one another. A full change takes at least
/// half a second, so that nothing flashes.
class MirrorBinding : public engine::Component {
public:
    MirrorSource source = MirrorSource::Closeness;
    float start = 0, end = 1;

    void OnEnabled() override; ///< applies the value at once, because an object may be drawn before OnStarted()
    void OnStarted() override { mirror = Mirror::Find(); }
    void OnFrame(float seconds) override;

protected:
    virtual void Apply(float part) = 0; ///< 0: from, 1: to

private:
    float Value() const;

    static constexpr float quickest = 2; ///< maximum change of the fraction per second

    engine::Ref<Mirror> mirror;
    float shown = 0;

    BOOST_DESCRIBE_CLASS(MirrorBinding, (Component), (source, start, end), (), ())
};

} // namespace game_host
