#pragma once

#include "records/Methodology.h"
#include "records/ScoreMethod.h"
#include "ui/training/ContentPicture.h"
#include "ui/training/DescViewUIProvider.h"
#include "ui/training/GameInfoUI.h"
#include "ui/training/ProgressBarWidget.h"

namespace ui::training {

/// Everything that can be seen of a method's page.
class MethodsDetailScreenUIManager : public engine::Component {
public:
    static constexpr int MAX_METHOD_NAME_LENGTH = 20; ///< longer names begin on a line of their own

    void OnPreShow(); ///< the selected method; without progress yet
    void OnPreHide();
    void SetInfo(const records::ScoreMethod& score);
    void SetInfoUpdating(bool updating) { recordsLoadingBackground->SetActive(updating); }
    void ResetScreenValues(); ///< not known, which is something else than none
    void SetInfoMissing(); ///< it can't be read

private:
    void ShowMethod(const records::Methodology& method);
    void CreateGameInfoUIItems(uint32_t methodId);
    void DestroyGameInfoUIItems();

    // Set by the scene.

    engine::Ref<ContentPicture> methodBannerTexture;
    engine::Ref<widgets::Label> methodNameLabel, methodDescriptionLabel, headerTitleLabel;
    engine::Ref<DescViewUIProvider> descViewProvider;
    engine::Ref<ProgressBarWidget> levelProgress;
    engine::Ref<widgets::Label> levelLabel, levelLost;
    engine::Ref<widgets::Label> gameCount, fullTime, bestscore;
    engine::Ref<engine::Object> recordsLoadingBackground; ///< over the progress while it is read
    engine::Ref<engine::Object> gameTemplate;
    engine::Ref<widgets::Table> gamesGrid;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<engine::Object> deviceStatePanel; ///< shows while a device is remembered

    std::vector<engine::Ref<GameInfoUI>> gameInfoUIs;

    BOOST_DESCRIBE_CLASS(MethodsDetailScreenUIManager, (Component), (), (),
                         (methodBannerTexture, methodNameLabel, methodDescriptionLabel, headerTitleLabel,
                          descViewProvider, levelProgress, levelLabel, levelLost, gameCount, fullTime, bestscore,
                          recordsLoadingBackground, gameTemplate, gamesGrid, contentTable, uiScrollView,
                          deviceStatePanel))
};

} // namespace ui::training
