#pragma once

#include "engine/core/DateTime.h"
#include "records/EegCalibration.h"
#include "widgets/Label.h"

namespace ui::shell {

struct EegTestScrollViewEntryModel {
    std::string saveName; ///< name of the file that contains the test
    records::EegAlgResultType type = records::EegAlgResultType::TEST;
    engine::DateTime dateTime;
    std::string labelText;
};

/// A row in the list of saved EEG tests. Raises `onClick` when tapped.
class EegTestScrollViewEntry : public engine::Component {
public:
    engine::Event<EegTestScrollViewEntry&> onClick;

    void Init(const EegTestScrollViewEntryModel& shown);
    const EegTestScrollViewEntryModel& Model() const { return model; }
    void OnClick() { onClick.Raise(*this); }

private:
    engine::Ref<widgets::Label> nameLabel;
    EegTestScrollViewEntryModel model;

    BOOST_DESCRIBE_CLASS(EegTestScrollViewEntry, (Component), (OnClick), (), (nameLabel))
};

} // namespace ui::shell
