#pragma once

#include "game_host/hud/UIPlayTweenBase.h"
#include "games/race/GameBehaviour.h"
#include "games/race/ImageFilledUI.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace games::race {

class CarsController;

/// Base class of the race's two HUDs. Shows the distance, the points, the multiplier and the boost. All references are
/// optional. Derived classes add gauges for the speed and the player's value.
class CarHUDBase : public GameBehaviour {
public:
    engine::Ref<widgets::Label> distanceLabel, multiplierLabel;
    engine::Ref<widgets::Label> pointsLabel, pointsHint, recordHint, speedHint;
    engine::Ref<widgets::Label> movingPointsLabel; ///< shows the points that were just gained
    engine::Ref<game_host::UIPlayTweenBase> movingPointsAnimator; ///< briefly shows movingPointsLabel
    engine::Ref<widgets::ProgressBar> multiplierSlider;
    engine::Ref<ImageFilledUI> noz; ///< shows the charge of the boost

    void InitScreen();
    void UninitScreen();
    void OnUiUpdateHandler(); ///< called when the player's data has changed
    void ShowPoints(int current, int last);

    void OnGameEntered() override;
    void OnGameExiting() override { UninitScreen(); }
    void OnUpdate(float seconds) override;
    void OnFixedUpdate(float seconds) override;

protected:
    virtual void OnInitScreen() {}
    virtual void OnPointsChanged() {}
    virtual void OnRecordBroken(const std::string&) {} ///< called at most once per game
    virtual void ShowSpeed(float speed, float max) = 0;
    virtual void ShowValue(int value, records::Frame frame) = 0;

    static void SetText(widgets::Label* label, const widgets::LocalizedText& text);
    static void Show(widgets::Label* label, bool visible);

private:
    CarsController* Cars() const;

    float lastPoints = -1;
    float oldRecord = 0;
    bool isRecordAnnounced = false;
    bool isInited = false;
    int shownDistance = -1, shownMultiplier = -1; ///< last displayed numbers; the distance is in tens of metres

    BOOST_DESCRIBE_CLASS(CarHUDBase, (GameBehaviour),
                         (distanceLabel, multiplierLabel, pointsLabel, pointsHint, recordHint, speedHint,
                          movingPointsLabel, movingPointsAnimator, multiplierSlider, noz),
                         (), ())
};

} // namespace games::race
