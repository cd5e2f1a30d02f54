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
    /// Which headbands to look for: of the remembered one's kind, else of the one that is paired, else all.
    std::vector<records::EDeviceType> GetCustomScanFilter() const;

    /// After a headband could not be connected. False when pairing doesn't help.
    bool Begin(const records::DeviceInfo& device);
    void StartPreEnablingInstruction(engine::Callback<> onSearch);
    void StartPairingStartInstruction(engine::Callback<> onConnect);
    void StartPairingEndInstruction(engine::Callback<> onDone);
    void Hide() { instructionDialog->Hide(); }

private:
    /// What is said of several kinds of headbands.
    struct ConnectInstructionItemInfo {
        std::vector<records::EDeviceType> deviceTypes;
        std::string enablingPageTexKey, pairingPageTexKey; ///< pictures of the content
        std::string textKeys; ///< how its text keys begin
        bool skipsEnabling = false;
    };
    static const std::vector<ConnectInstructionItemInfo> items;

    static const ConnectInstructionItemInfo* Find(records::EDeviceType type);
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
