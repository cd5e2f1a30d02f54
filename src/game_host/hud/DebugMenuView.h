#pragma once

#include "engine/core/Format.h"
#include "widgets/Label.h"

namespace game_host {

class DebugMenuView;

/// Sets the labels and values that the debug menu shows.
class DebugMenuControllerBase {
public:
    virtual ~DebugMenuControllerBase() = default;

    void Init(DebugMenuView& table) {
        view = &table;
        OnInit();
    }
    void UpdateData() { OnUpdateData(); }

protected:
    virtual void OnInit() = 0; ///< sets the labels
    virtual void OnUpdateData() = 0; ///< sets the values; called in each fixed step

    DebugMenuView& View() const { return *view; }

private:
    DebugMenuView* view = nullptr;
};

/// The debug menu: a table of names and values for developers, shown over the game.
class DebugMenuView : public engine::Component {
public:
    std::vector<engine::Ref<widgets::Label>> labels, values; ///< one label and one value for each row
    engine::Ref<engine::Object> debugMenu; ///< root object of the table

    void SetController(std::unique_ptr<DebugMenuControllerBase> newController);

    void SetLabel(int row, const std::string& name);
    void SetValue(int row, const std::string& text);
    /// Formats the value like engine::Format: SetValue(2, "{0:F1}/{1:F1}", 1.5, 4).
    template <class... Args>
        requires(sizeof...(Args) > 0)
    void SetValue(int row, const char* format, const Args&... args) {
        SetValue(row, engine::Format(format, args...));
    }

    void OnStarted() override; ///< uses MobileDebugMenuController unless SetController() was called
    void OnFixedStep(float) override;

private:
    std::unique_ptr<DebugMenuControllerBase> controller;

    BOOST_DESCRIBE_CLASS(DebugMenuView, (Component), (labels, values, debugMenu), (), ())
};

} // namespace game_host
