#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/pairing/InstructionsDialog.h"

namespace ui::shell {

/// Instructions for headbands that must be paired over Bluetooth before they can connect. They show how to switch the
/// headband on and how to allow the pairing, and end with a confirmation.
class PairingInstructions : public engine::Component {
public:
    /// Returns true while the user is pairing a headband, even if no instruction is visible.
    bool IsActive() const { return isActive; }

    void Reset() { isActive = false; } ///< ends the pairing; called when the search screen opens
    /// Returns the types of headbands to search for. If `forAllKinds` is false, only returns types that are similar to
    /// the headband that is being paired or was selected last. If the user has selected body sensors, returns an empty
    /// list, which doesn't limit the search.
    std::vector<records::EDeviceType> GetCustomScanFilter(bool forAllKinds = false) const;

    /// Asks for the model of the user's headband. If the model must be paired, shows the instructions. Then calls
    /// `onSearch`.
    void StartDeviceChoice(engine::Callback<> onSearch);

    /// Call this if a headband could not be connected. If pairing may help, selects the headband's instructions and
    /// returns true. Returns false if the headband needs no pairing, or if the instructions have just been shown.
    bool Begin(const records::DeviceInfo& device);
    void StartPreEnablingInstruction(engine::Callback<> onSearch);
    void StartPairingStartInstruction(engine::Callback<> onConnect);
    void StartPairingEndInstruction(engine::Callback<> onDone);
    void Hide() { instructionDialog->Hide(); }

private:
    /// Pairing instructions for a group of similar headbands.
    struct ConnectInstructionItemInfo {
        std::vector<records::EDeviceType> deviceTypes;
        std::string name, tex; ///< text key and image file of the entry in the list of models
        std::string enablingPageTexKey, pairingPageTexKey; ///< images on the first and second page
        std::string textKeyPrefix; ///< start of the text keys of all pages
        bool needInstruction = true; ///< if true, the instructions open when this model is selected
        bool skipsEnablingPage = false;
    };
    static const std::vector<ConnectInstructionItemInfo> items;

    static const ConnectInstructionItemInfo* Find(records::EDeviceType type);
    void OnDeviceChosen();
    std::shared_ptr<engine::Texture> Load(const std::string& picture) const; ///< returns null if the name is empty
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
