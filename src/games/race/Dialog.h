#pragma once

#include "games/race/GameBehaviour.h"
#include "widgets/Label.h"

namespace games::race {

/// Shows a short message during the race, for example after a new best score.
class Dialog : public GameBehaviour {
public:
    engine::Ref<widgets::Label> textLabel;

    void SetText(const std::string& text) { textLabel->text = text; }
    void Hide() { GetObject().SetActive(false); }

private:
    BOOST_DESCRIBE_CLASS(Dialog, (GameBehaviour), (textLabel, Hide), (), ())
};

} // namespace games::race
