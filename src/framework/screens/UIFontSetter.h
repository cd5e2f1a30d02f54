#pragma once

#include "framework/screens/IChangeableFont.h"

#include <array>

namespace framework {

/// Provides a font for each role, such as bold text. FindAllAndSet() currently does nothing, because `isAllowedSet` is
/// always false. Labels therefore keep the fonts that are set in their scene file.
class UIFontSetter : public engine::Component, public IChangeableFont {
public:
    enum class SetType : int32_t { None = 0, OnCreate = 1, OnStart = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(SetType, None, OnCreate, OnStart)

    struct FontItem {
        widgets::FontRef defaultFont;
        widgets::FontRef dvrnFont; ///< font for another edition of the application; not used

        BOOST_DESCRIBE_CLASS(FontItem, (), (defaultFont, dvrnFont), (), ())
    };

    bool IsAllowedSet() const override { return isAllowedSet; }
    widgets::FontRef GetFont(FontRole role) const override { return fontsByRole[size_t(role)]; }
    void SetFont(FontRole role, widgets::Label* target) override;
    void SetFont(FontRole role, widgets::InputField* target) override;
    void SetFont(FontRole role, widgets::PopupList* target) override;

    void FindAllAndSet();

    void OnCreated() override;
    void OnStarted() override;

private:
    static const widgets::FontRef& GetNeededFont(const FontItem& item) { return item.defaultFont; }
    static bool CheckForSet(const void* target);

    SetType autoSet = SetType::OnStart;
    FontItem common, additional, light, bold, regular, caption;
    std::array<widgets::FontRef, 6> fontsByRole;
    bool isAllowedSet = false;

    BOOST_DESCRIBE_CLASS(UIFontSetter, (Component), (), (),
                         (autoSet, common, additional, light, bold, regular, caption))
};

} // namespace framework
