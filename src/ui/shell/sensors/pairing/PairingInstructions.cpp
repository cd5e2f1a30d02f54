#include "ui/shell/sensors/pairing/PairingInstructions.h"

#include "cloud/content/ContentDataManager.h"
#include "devices/DeviceListManager.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Log.h"
#include "training/DeviceManager.h"
#include "ui/shell/texts/Texts.h"

namespace ui::shell {

using records::EDeviceType;
using enum records::EDeviceType;

const std::vector<PairingInstructions::ConnectInstructionItemInfo> PairingInstructions::items = {
    {.deviceTypes = {LEVeltra, LEVeltra2, LEVeltraSorel, LEVeltraPro},
     .name = "instruction_vlb_device_vl",
     .tex = "vlChoise",
     .enablingPageTexKey = "vlEnabling",
     .pairingPageTexKey = "vlPairing",
     .textKeyPrefix = "instruction_vlb_",
     .needInstruction = false},
    {.deviceTypes = {LEVeltraBlack},
     .name = "instruction_vlb_device_vlb",
     .tex = "vlBlackChoise",
     .pairingPageTexKey = "vlBlackPairing",
     .textKeyPrefix = "instruction_vlb_",
     .skipsEnablingPage = true},
    {.deviceTypes = {LEHeadband},
     .name = "instruction_vlb_device_headband",
     .tex = "headbandChoise",
     .textKeyPrefix = "instruction_vla_"},
};

const PairingInstructions::ConnectInstructionItemInfo* PairingInstructions::Find(EDeviceType type) {
    for (auto& each : items)
        if (std::ranges::find(each.deviceTypes, type) != each.deviceTypes.end())
            return &each;
    return nullptr;
}

std::vector<EDeviceType> PairingInstructions::GetCustomScanFilter(bool forAllKinds) const {
    if (training::DeviceManager::Instance()->Type() != records::EGameDeviceType::Veltra)
        return {};
    if (!forAllKinds) {
        auto* wanted = isActive ? item : Find(devices::DeviceListManager::GetLastSelectedDevice(false).Type);
        if (wanted)
            return wanted->deviceTypes;
    }
    std::vector<EDeviceType> all;
    for (auto& each : items)
        all.insert(all.end(), each.deviceTypes.begin(), each.deviceTypes.end());
    return all;
}

bool PairingInstructions::Begin(const records::DeviceInfo& device) {
    if (std::exchange(isActive, false) || !device.PairingRequired)
        return false;
    engine::Log::Info("[DeviceSearchScreen][OnDeviceConnectionTryFailed] Device may needs pairing, start "
                      "pairInstruction");
    auto* found = Find(device.Type);
    if (!found || training::DeviceManager::Instance()->Type() != records::EGameDeviceType::Veltra) {
        engine::Log::Error("[DeviceSearchScreen][OnDeviceConnectionTryFailed] Can't found instruction for " +
                           engine::EnumName(device.Type));
        return false;
    }
    item = found;
    return isActive = true;
}

void PairingInstructions::StartDeviceChoice(engine::Callback<> onSearch) {
    onSearchAgain = std::move(onSearch);
    std::vector<widgets::LocalizedText> names;
    std::vector<std::shared_ptr<engine::Texture>> pictures;
    for (auto& each : items) {
        names.push_back(GetString(each.name));
        pictures.push_back(Load(each.tex));
    }
    instructionDialog->ShowDevicesList(GetString("instruction_vlb_choise_header"), names, pictures,
                                       GetString("instruction_btn_next"), {this, &PairingInstructions::OnDeviceChosen});
}

void PairingInstructions::OnDeviceChosen() {
    item = &items.at(size_t(instructionDialog->SelectedDeviceIndex()));
    isActive = item->needInstruction;
    isActive ? StartPreEnablingInstruction(onSearchAgain) : onSearchAgain();
}

void PairingInstructions::StartPreEnablingInstruction(engine::Callback<> onSearch) {
    onSearchAgain = std::move(onSearch);
    ShowSimple("start", "instruction_btn_start_pairing", {this, &PairingInstructions::StartEnablingInstruction});
}

void PairingInstructions::StartEnablingInstruction() {
    std::vector<InstructionsDialog::Page> pages;
    if (!item->skipsEnablingPage)
        pages.push_back(MakePage("page_1", item->enablingPageTexKey));
    pages.push_back(MakePage("page_2", item->pairingPageTexKey));
    instructionDialog->Show(std::move(pages), onSearchAgain);
}

void PairingInstructions::StartPairingStartInstruction(engine::Callback<> onConnect) {
    ShowSimple("pairing", "instruction_btn_next", std::move(onConnect));
}

void PairingInstructions::StartPairingEndInstruction(engine::Callback<> onDone) {
    ShowSimple("end", "instruction_btn_start_game", std::move(onDone));
}

void PairingInstructions::ShowSimple(const std::string& part, const char* btnKey, engine::Callback<> onNext) {
    const std::string key = item->textKeyPrefix + part;
    instructionDialog->ShowSimple(GetString(key + "_header"), GetString(key + "_text"), GetString(btnKey),
                                  std::move(onNext));
}

InstructionsDialog::Page PairingInstructions::MakePage(const std::string& part, const std::string& picture) const {
    const std::string key = item->textKeyPrefix + part;
    return {.header = GetString(key + "_header"),
            .text = GetString(key + "_text"),
            .infoText = GetString(key + "_info"),
            .btnText = GetString("instruction_btn_next"),
            .contentImage = Load(picture)};
}

std::shared_ptr<engine::Texture> PairingInstructions::Load(const std::string& picture) const {
    if (picture.empty())
        return nullptr;
    return cloud::ContentDataManager::Instance()->LoadRawFileTexture(*this,
                                                                     "a/connect_instruction/" + picture + ".png");
}

} // namespace ui::shell
