#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/pairing/InstructionsDialog.h"

namespace ui::shell {

/// Helps with headbands that have to be paired with the phone before they connect: how to switch them on, what the
/// phone will ask, and that it has worked.
class PairingInstructions : public engine::Component {
public:
    /// Whether the person is led through the pairing, until the screen is shown anew.
    bool IsActive() const { return isActive; }

    void Prepare(); ///< whenever the search is shown
    /// Which headbands to look for: of the kind that is paired, else of the remembered one's, else all.
    std::vector<records::EDeviceType> GetCustomScanFilter(bool forAllKinds = false) const;

    /// Asks which headband it is. One that has to be paired is led through that, then the search begins.
    void StartDeviceChoice(engine::Callback<> onSearch);

    /// After a headband could not be connected. False when pairing doesn't help, or has just been shown in vain.
    bool Begin(const records::DeviceInfo& device);
    void StartPreEnablingInstruction(engine::Callback<> onSearch);
    void StartPairingStartInstruction(engine::Callback<> onConnect);
    void StartPairingEndInstruction(engine::Callback<> onDone);
    void Hide() { instructionDialog->Hide(); }

private:
    /// What is said of several kinds of headbands.
    struct ConnectInstructionItemInfo {
        std::vector<records::EDeviceType> deviceTypes;
        std::string name, tex; ///< for the choice: a text's key and a picture
        std::string enablingPageTexKey, pairingPageTexKey; ///< pictures of the content
        std::string textKeys; ///< how its text keys begin
        bool needInstruction = true; ///< when it has been chosen
        bool skipsEnabling = false;
    };
    static const std::vector<ConnectInstructionItemInfo> items;

    static const ConnectInstructionItemInfo* Find(records::EDeviceType type);
    void OnDeviceChosen();
    std::shared_ptr<engine::Texture> Load(const std::string& picture) const; ///< none for an empty name
    void StartEnablingInstruction();
    void ShowSimple(const std::string& part, const char* btnKey, engine::Callback<> onNext);
    InstructionsDialog::Page MakePage(const std::string& part, const std::string& picture) const;

    engine::Ref<InstructionsDialog> instructionDialog;
    const ConnectInstructionItemInfo* item = nullptr; ///< of the headband that is paired
    bool isActive = false;
    engine::Callback<> onSearchAgain;

    BOOST_DESCRIBE_CLASS(PairingInstructions, (Component), (), (), (instructionDialog))
};

} // namespace ui::shell
