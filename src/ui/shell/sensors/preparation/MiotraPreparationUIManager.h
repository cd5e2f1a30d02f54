#pragma once

#include "records/AppSite.h"
#include "records/EGameDeviceType.h"
#include "ui/shell/sensors/preparation/DevicePreparationViewBase.h"
#include "widgets/Image.h"
#include "widgets/ScrollView.h"
#include "widgets/Table.h"

namespace ui::shell {

/// Shows where and how to put the sensor on: an image, a text and an optional video.
class MiotraPreparationUIManager : public DevicePreparationViewBase {
public:
    void Setup() override;

    std::string VideoClipKeyPath() const override { return videoClipKeyPath; }
    std::string AppSiteVidePreviewTextureCacheKey() const override { return appSiteVidePreviewTextureCacheKey; }
    void EnableVideo() override { SetInstructionVisible(false); }
    void DisableVideo() override { SetInstructionVisible(true); }

protected:
    void OnStepChanged(Step step) override;

private:
    static std::optional<records::AppSite> GetAppSite(records::EGameDeviceType line);
    void ShowAppSite(const records::AppSite& site);
    void SetInstructionVisible(bool isVisible);

    engine::Ref<engine::Object> headerPanel;
    engine::Ref<widgets::ScrollView> uiScrollView;
    engine::Ref<widgets::Table> contentTable;
    engine::Ref<widgets::Image> appSiteVidePreviewTexture;
    engine::Ref<engine::Object> appSiteVideStartBtn;
    engine::Ref<widgets::Label> appSiteLabel;
    std::string videoClipKeyPath, appSiteVidePreviewTextureCacheKey;

    BOOST_DESCRIBE_CLASS(MiotraPreparationUIManager, (DevicePreparationViewBase), (), (),
                         (headerPanel, uiScrollView, contentTable, appSiteVidePreviewTexture, appSiteVideStartBtn,
                          appSiteLabel))
};

} // namespace ui::shell
