#pragma once

#include "records/AchieveResultData.h"
#include "ui/shell/texts/Texts.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "widgets/Label.h"

namespace ui::training {

/// A row in the game results that shows an achievement.
class AchieveResultGameScrollItem : public engine::Component {
public:
    void Init(const records::AchieveResultData& data) {
        badge->Show(data.icId);
        achieveName->text = shell::GetString(data.nameId);
        achieveDesc->text = shell::GetString(data.descId);
        achievePoints->text = data.point;
    }

private:
    engine::Ref<widgets::Label> achieveName, achieveDesc, achievePoints;
    engine::Ref<ContentPicture> badge;

    BOOST_DESCRIBE_CLASS(AchieveResultGameScrollItem, (Component), (), (),
                         (achieveName, achieveDesc, achievePoints, badge))
};

} // namespace ui::training
