#include "framework/screens/UIFontSetter.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace framework {

bool UIFontSetter::CheckForSet(const void* target) {
    if (!target)
        engine::Log::Error("[UIFontSetter][CheckForSet] Cant't set, target is null");
    return target != nullptr;
}

void UIFontSetter::SetFont(FontRole role, widgets::Label* target) {
    if (CheckForSet(target))
        target->SetTrueTypeFont(GetFont(role));
}

void UIFontSetter::SetFont(FontRole role, widgets::InputField* target) {
    if (CheckForSet(target) && target->label)
        target->label->SetTrueTypeFont(GetFont(role));
}

void UIFontSetter::SetFont(FontRole role, widgets::PopupList* target) {
    if (CheckForSet(target))
        target->font = GetFont(role);
}

void UIFontSetter::FindAllAndSet() {
    if (!isAllowedSet)
        return;
    for (engine::Object* root : engine::World::Get().ActiveScene().Roots()) {
        auto found = root->GetAll<ISettableFont>();
        const auto descendants = root->GetAllInSubtree<ISettableFont>(true);
        found.insert(found.end(), descendants.begin(), descendants.end());
        if (found.empty())
            continue;
        for (ISettableFont* each : found)
            each->InitFonts(*this);
        engine::Log::Info("[UIFontSetter][FindAllAndSet] Set for " + root->Name() +
                          " (calls count: " + std::to_string(found.size()) + ")");
    }
}

void UIFontSetter::OnCreated() {
    fontsByRole = {GetNeededFont(common), GetNeededFont(additional), GetNeededFont(light),
                   GetNeededFont(bold),   GetNeededFont(regular),    GetNeededFont(caption)};
    isAllowedSet = false;
    if (autoSet == SetType::OnCreate)
        FindAllAndSet();
}

void UIFontSetter::OnStarted() {
    if (autoSet == SetType::OnStart)
        FindAllAndSet();
}

} // namespace framework
