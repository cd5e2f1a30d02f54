#pragma once

#include "records/Methodology.h"
#include "records/ScoreMethod.h"
#include "ui/training/ContentPicture.h"
#include "ui/training/DescViewUIProvider.h"
#include "ui/training/GameInfoUI.h"
#include "ui/training/ProgressBarWidget.h"

namespace ui::training {

/// Shows the page of a training method: its description, its games and the user's progress.
class MethodsDetailScreenUIManager : public engine::Component {
public:
    static constexpr int MAX_METHOD_NAME_LENGTH = 20; ///< in UTF-16 code units; longer names begin on a new line

    void OnPreShow(); ///< shows the selected method, but not the user's progress yet
    void OnPreHide();
    void SetInfo(const records::ScoreMethod& score);
    void SetInfoUpdating(bool updating) { recordsLoadingBackground->SetActive(updating); }
    void ResetScreenValues(); ///< shows the progress as unknown, not as 0
    void SetInfoMissing(); ///< shows that the progress can't be read

private:
    void ShowMethod(const records::Methodology& method);
    void CreateGameInfoUIItems(uint32_t methodId);
    void DestroyGameInfoUIItems();

    // Set in the scene file.

    engine::Ref<ContentPicture> methodBannerTexture;
    engine::Ref<widgets::Label> methodNameLabel, methodDescriptionLabel, headerTitleLabel;
    engine::Ref<DescViewUIProvider> descViewProvider;
    engine::Ref<ProgressBarWidget> levelProgress;
    engine::Ref<widgets::Label> levelLabel, levelLost;
    engine::Ref<widgets::Label> gameCount, fullTime, bestscore;
    engine::Ref<engine::Object> recordsLoadingBackground; ///< covers the progress while it is being read
    engine::Ref<engine::Object> gameTemplate;
    engine::Ref<widgets::Table> gamesGrid;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<engine::Object> deviceStatePanel; ///< visible if a sensor is saved

    std::vector<engine::Ref<GameInfoUI>> gameInfoUIs;

    BOOST_DESCRIBE_CLASS(MethodsDetailScreenUIManager, (Component), (), (),
                         (methodBannerTexture, methodNameLabel, methodDescriptionLabel, headerTitleLabel,
                          descViewProvider, levelProgress, levelLabel, levelLost, gameCount, fullTime, bestscore,
                          recordsLoadingBackground, gameTemplate, gamesGrid, contentTable, uiScrollView,
                          deviceStatePanel))
};

} // namespace ui::training
