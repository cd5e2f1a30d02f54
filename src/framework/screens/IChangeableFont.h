#pragma once

#include "widgets/InputField.h"
#include "widgets/Label.h"
#include "widgets/PopupList.h"

namespace framework {

/// Purposes of text in the UI. UIFontSetter assigns a font to each purpose.
enum class FontRole { Common, Additional, Light, Bold, Regular, Caption };

/// Sets the fonts of labels, input fields and lists. Each FontRole has its own font.
class IChangeableFont {
public:
    virtual ~IChangeableFont() = default;

    virtual bool IsAllowedSet() const = 0;
    virtual widgets::FontRef GetFont(FontRole role) const = 0;
    virtual void SetFont(FontRole role, widgets::Label* target) = 0;
    virtual void SetFont(FontRole role, widgets::InputField* target) = 0;
    virtual void SetFont(FontRole role, widgets::PopupList* target) = 0;

    widgets::FontRef Get() const { return GetFont(FontRole::Common); }
    widgets::FontRef GetAdd() const { return GetFont(FontRole::Additional); }
    widgets::FontRef GetLight() const { return GetFont(FontRole::Light); }
    widgets::FontRef GetBold() const { return GetFont(FontRole::Bold); }
    widgets::FontRef GetRegular() const { return GetFont(FontRole::Regular); }
    widgets::FontRef GetCaption() const { return GetFont(FontRole::Caption); }

    // `target` is a label, an input field or a popup list, or a reference to one.

    void Set(const auto& target) { SetFont(FontRole::Common, target); }
    void SetAdd(const auto& target) { SetFont(FontRole::Additional, target); }
    void SetLight(const auto& target) { SetFont(FontRole::Light, target); }
    void SetBold(const auto& target) { SetFont(FontRole::Bold, target); }
    void SetRegular(const auto& target) { SetFont(FontRole::Regular, target); }
    void SetCaption(const auto& target) { SetFont(FontRole::Caption, target); }
};

/// Interface for components with labels whose fonts can be changed.
class ISettableFont {
public:
    virtual ~ISettableFont() = default;
    virtual void InitFonts(IChangeableFont& font) = 0;
};

} // namespace framework
