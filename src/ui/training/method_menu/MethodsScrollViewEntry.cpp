#include "ui/training/method_menu/MethodsScrollViewEntry.h"

#include "cloud/content/ContentDataManager.h"
#include "engine/core/Format.h"

namespace ui::training {

using records::MethodType;

void MethodsScrollViewEntry::Init(const MethodsEntry& entry,
                                  const engine::Callback<const MethodsEntry&>& onEntryClick) {
    entryModel = entry;
    onClick = onEntryClick;
    // Tests find the tile by this name.
    GetObject().SetName(engine::PadWithZeros(entry.order, 10));
    methodTexture->topAnchor = entry.backgroundTextureTopAnchorAbsolute;
    methodTexture->Show(entry.backgroundTextureAssetName);
    nameLabel->text = entry.text;
    captionLabel->text = entry.caption;
    captionLabel->GetObject().SetActive(!entry.caption.empty());
    nameLabel->bottom.Set(&captionLabel->GetObject(), entry.caption.empty() ? 0.f : 1.f,
                          entry.caption.empty() ? 0.f : 6.f);
    methodLockTexture->SetActive(entry.entryLocked);
    ShowIcon();
}

void MethodsScrollViewEntry::ShowIcon() {
    iconTexture->GetObject().SetActive(!entryModel.icDisabled);
    if (!entryModel.isMethodology())
        iconTexture->SetSprite(methodsFolderSprite);
    else if (!entryModel.icDisabled && !entryModel.icCustomId.empty()) {
        usedIcTexCacheKey = entryModel.icCustomId;
        iconTexture->SetTexture(cloud::ContentDataManager::Instance()->LoadRawFileTexture(*this, usedIcTexCacheKey));
    } else if (entryModel.methodTypeImg == MethodType::EMG)
        iconTexture->SetSprite(emgIconSprite);
    else if (entryModel.methodTypeImg == MethodType::EMG_PRAVEL)
        iconTexture->SetSprite(emgPravelIconSprite);
    else
        iconTexture->SetSprite(eegIconSprite);
}

void MethodsScrollViewEntry::OnClick() {
    if (!entryModel.entryLocked)
        onClick(entryModel);
}

void MethodsScrollViewEntry::OnHide() {
    methodTexture->Release();
    if (auto* content = cloud::ContentDataManager::Instance(); content && !usedIcTexCacheKey.empty())
        content->UnloadRawFileTexture(*this, usedIcTexCacheKey);
}

} // namespace ui::training
