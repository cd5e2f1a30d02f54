#include "widgets/PopupList.h"

#include "engine/scene/GuardedCallback.h"
#include "engine/scene/World.h"
#include "widgets/Button.h"
#include "widgets/InputRouter.h"
#include "widgets/ScrollView.h"
#include "widgets/UiRoot.h"

namespace widgets {

using engine::Object;

static engine::Ref<PopupList> openList;
static PopupList* currentList = nullptr;

PopupList* PopupList::CurrentlyOpen() {
    return openList;
}

PopupList* PopupList::Current() {
    return currentList;
}

void PopupList::OnCreated() {
    Widget::MakeTouchable(GetObject());
    if (!label)
        label = GetObject().GetInSubtree<Label>(true);
    if (label && !value.empty())
        ShowChoiceIn(*label, value);
}

void PopupList::ShowChoiceIn(Label& shown, const std::string& choice) const {
    if (isLocalized)
        shown.SetTextKey(choice);
    else
        shown.text = choice;
}

void PopupList::Change(const std::string& text, bool notify) {
    if (text == value)
        return;
    value = text;
    if (label)
        ShowChoiceIn(*label, value);
    if (!notify)
        return;
    PopupList* outer = std::exchange(currentList, this);
    engine::RunGuarded(*this, "onChange", [&] { onChange.Raise(); });
    currentList = outer;
}

void PopupList::OnClick() {
    if (!IsActiveAndEnabled())
        return;
    if (GetIsOpen())
        CloseSelf();
    else
        Show();
}

bool PopupList::GetIsOpen() const {
    return openList == this && dropDown;
}

void PopupList::Show() {
    auto* root = GetObject().GetInSelfOrParents<UiRoot>();
    if (GetIsOpen() || items.empty() || !root)
        return;
    if (openList)
        openList->CloseSelf();
    auto& world = engine::World::Get();
    if (!menu)
        menu = &world.Template("widgets/PopupMenu");
    if (!item)
        item = &world.Template("widgets/PopupItem");
    dropDown = &world.Instantiate(*menu, &root->GetObject());
    openList = this;
    if (Object* shade = dropDown->FindChild("shade"))
        shade->Get<Button>()->onClick.Add({this, &PopupList::CloseSelf});
    Object* frame = dropDown->FindChild("frame");
    Object* list = frame ? frame->FindChild("list") : nullptr;
    if (!list)
        throw std::runtime_error("the template of the popup menu has no object \"frame/list\"");

    const float rowHeight = item->size.y;
    PlaceFrame(*frame, rowHeight * float(std::min(int(items.size()), maxVisibleChoices)));
    for (size_t i = 0; i < items.size(); ++i)
        AddChoice(*list, i, rowHeight);
    if (auto* panel = list->Get<Panel>())
        panel->UpdateAnchors();
    if (auto* scroll = list->Get<ScrollView>())
        scroll->ResetPosition();
    InputRouter::Get().PushBackHandler({this, &PopupList::CloseSelf});
    InvokeOnOpenChange();
}

/// Places the open list below the widget, or above it if there is too little space. The list is at least as wide as the
/// widget.
void PopupList::PlaceFrame(Object& frame, float height) {
    auto* own = Get<Widget>();
    auto* shape = frame.Get<Widget>();
    const auto corners = own->WorldCorners();
    Object& parent = *frame.Parent();
    glm::vec3 low = parent.transform.PointToLocal(corners[0]), high = parent.transform.PointToLocal(corners[2]);
    constexpr float gap = 8, edge = 20;
    // The frame in the template contains no choices yet, so its height is the space above and below them.
    const float around = frame.size.y;
    shape->SetSize(std::max(int(high.x - low.x), int(frame.size.x)), int(height + around));
    float maxY = UiRoot::ScreenSizeInUnits().y * 0.5f - edge, half = (height + around) * 0.5f;
    float y = low.y - gap - half;
    if (y - half < -maxY)
        y = std::min(high.y + gap + half, maxY - half);
    shape->RemoveAnchors();
    frame.transform.SetLocalPosition({(low.x + high.x) * 0.5f, y, 0});
}

void PopupList::AddChoice(Object& list, size_t index, float rowHeight) {
    Object& row = engine::World::Get().Instantiate(*item, &list);
    row.SetName(std::to_string(index));
    row.transform.SetLocalPosition({0, -(float(index) + 0.5f) * rowHeight, 0});
    if (auto* text = row.GetInSubtree<Label>(true)) {
        ShowChoiceIn(*text, items[index]);
        if (FontRef shown = font || !label ? font : label->font)
            text->font = shown;
        if (int size = fontSize || !label ? fontSize : int(label->fontSize))
            text->fontSize = size;
        if (items[index] == value)
            text->color = selectedColor;
    }
    if (auto* button = row.Get<Button>())
        button->onClick.Add({this, [this, choice = items[index]] {
                                 CloseSelf();
                                 SetValue(choice);
                             }});
}

void PopupList::CloseSelf() {
    if (!dropDown)
        return;
    dropDown->Destroy();
    dropDown = nullptr;
    if (openList == this) // already null or another list if this one is being destroyed
        openList = nullptr;
    InputRouter::Get().RemoveBackHandler({this, &PopupList::CloseSelf});
    InvokeOnOpenChange();
}

} // namespace widgets
