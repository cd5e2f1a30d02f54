#pragma once

#include "engine/scene/Component.h"

namespace game_host {

/// Base of a game's display. The entry point starts and ends it.
class GameHUDBase : public engine::Component {
public:
    void Init();
    void Uninit();
    void UpdateModel() { OnUpdateModel(); } ///< the player has changed
    bool IsInited() const { return isInited; }

    void OnFrame(float) override;

protected:
    virtual void OnInit() {}
    virtual void OnUninit() {}
    virtual void OnUpdateModel() {} ///< show the player; also before OnInit
    virtual void OnUpdateUI() {} ///< each frame

private:
    bool isInited = false;

    BOOST_DESCRIBE_CLASS(GameHUDBase, (Component), (), (), ())
};

} // namespace game_host
