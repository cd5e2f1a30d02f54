#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/pairing/InstructionsDialog.h"

namespace ui::shell {

/// Instructions for headbands that have to be paired with the phone before they connect: how to switch them on, what
/// the phone will ask, and a confirmation at the end.
class PairingInstructions : public engine::Component {
public:
    /// Returns whether the user is being led through the pairing.
    bool IsActive() const { return isActive; }

    void Prepare(); ///< call whenever the search screen opens
    /// Returns the types of headbands to search for: those like the one being paired, otherwise those like the saved
    /// one, otherwise all.
    std::vector<records::EDeviceType> GetCustomScanFilter(bool forAllKinds = false) const;

    /// Asks which headband the user has. If it has to be paired, shows how. Then calls `onSearch`.
    void StartDeviceChoice(engine::Callback<> onSearch);

    /// Call after a headband could not be connected. Returns false if pairing doesn't help, or if its instructions have
    /// just been shown without success.
    bool Begin(const records::DeviceInfo& device);
    void StartPreEnablingInstruction(engine::Callback<> onSearch);
    void StartPairingStartInstruction(engine::Callback<> onConnect);
    void StartPairingEndInstruction(engine::Callback<> onDone);
    void Hide() { instructionDialog->Hide(); }

private:
    /// The instructions for several types of headbands.
    struct ConnectInstructionItemInfo {
        std::vector<records::EDeviceType> deviceTypes;
        std::string name, tex; ///< text key and picture in the list of models
        std::string enablingPageTexKey, pairingPageTexKey; ///< pictures of the content
        std::string textKeys; ///< prefix of its text keys
        bool needInstruction = true; ///< shows how to pair the headband once this model is selected
        bool skipsEnabling = false;
    };
    static const std::vector<ConnectInstructionItemInfo> items;

    static const ConnectInstructionItemInfo* Find(records::EDeviceType type);
    void OnDeviceChosen();
    std::shared_ptr<engine::Texture> Load(const std::string& picture) const; ///< null for an empty name
    void StartEnablingInstruction();
    void ShowSimple(const std::string& part, const char* btnKey, engine::Callback<> onNext);
    InstructionsDialog::Page MakePage(const std::string& part, const std::string& picture) const;

    engine::Ref<InstructionsDialog> instructionDialog;
    const ConnectInstructionItemInfo* item = nullptr; ///< instructions for the headband being paired
    bool isActive = false;
    engine::Callback<> onSearchAgain;

    BOOST_DESCRIBE_CLASS(PairingInstructions, (Component), (), (), (instructionDialog))
};

} // namespace ui::shell
