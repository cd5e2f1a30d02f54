#pragma once

#include "records/Methodology.h"
#include "records/ScoreMethod.h"
#include "ui/training/method_details/GameInfoUI.h"
#include "ui/training/method_details/ProgressBarWidget.h"
#include "ui/training/page_parts/ContentPicture.h"
#include "ui/training/page_parts/DescViewUIProvider.h"

namespace ui::training {

/// Shows the page of a training method: its description, its games and the user's progress.
class MethodsDetailScreenUIManager : public engine::Component {
public:
    /// A line break is inserted before names that are longer than this. They aren't truncated.
    static constexpr int MAX_METHOD_NAME_LENGTH = 20;

    void OnPreShow(); ///< shows the selected method, but not the user's progress yet
    void OnPreHide();
    void SaveScrollPosition(); ///< until RestoreScrollPosition(), even if a game replaces the scene in the meantime
    void RestoreScrollPosition();
    void SetInfo(const records::ScoreMethod& score);
    void SetInfoUpdating(bool updating) { recordsLoadingBackground->SetActive(updating); }
    void ResetScreenValues(); ///< shows the user's progress as unknown, not as 0
    void ShowScoreReadError();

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
    /// Spinner that is visible while the user's results are being loaded.
    engine::Ref<engine::Object> recordsLoadingBackground;
    engine::Ref<engine::Object> gameTemplate;
    engine::Ref<widgets::Table> gamesGrid;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::ScrollView> uiScrollView;
    /// Visible if the application remembers a sensor from an earlier connection.
    engine::Ref<engine::Object> deviceStatePanel;

    std::vector<engine::Ref<GameInfoUI>> gameInfoUIs;

    BOOST_DESCRIBE_CLASS(MethodsDetailScreenUIManager, (Component), (), (),
                         (methodBannerTexture, methodNameLabel, methodDescriptionLabel, headerTitleLabel,
                          descViewProvider, levelProgress, levelLabel, levelLost, gameCount, fullTime, bestscore,
                          recordsLoadingBackground, gameTemplate, gamesGrid, contentTable, uiScrollView,
                          deviceStatePanel))
};

} // namespace ui::training
