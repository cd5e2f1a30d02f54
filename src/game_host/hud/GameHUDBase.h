#pragma once

#include "engine/scene/Component.h"

namespace game_host {

/// Base class of the games' HUDs. GameEntryPoint calls Init() and Uninit().
class GameHUDBase : public engine::Component {
public:
    void Init();
    void Uninit();
    void UpdateModel() { OnUpdateModel(); } ///< called when the player's points or other values have changed
    bool IsInited() const { return isInited; }

    void OnFrame(float) override;

protected:
    virtual void OnInit() {}
    virtual void OnUninit() {}
    virtual void OnUpdateModel() {} ///< updates the points and other numbers in the HUD; first called before OnInit()
    virtual void OnUpdateUI() {} ///< called every rendered frame

private:
    bool isInited = false;

    BOOST_DESCRIBE_CLASS(GameHUDBase, (Component), (), (), ())
};

} // namespace game_host
