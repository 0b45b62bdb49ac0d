#include "app/view/parts/MenuItems.h"

#include "orrery/base/time/Time.h"
#include "orrery/canvas/Curve.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<GuideChildMenuItemView> guideChildMenuItemView{"GuideChildMenuItemView"};
static const Register<GuideParentMenuItemView> guideParentMenuItemView{
    "GuideParentMenuItemView",
    {{"OnToggle", &GuideParentMenuItemView::OnToggle}},
};

void GuideChildMenuItemView::Refresh(const Param& param) {
    title->text = param.title;
    code = param.code;
    RefreshNewMark(param);
    RefreshFreeMark(param);
}

void GuideChildMenuItemView::ChangeSelect(int selectedCode) {
    select->SetActive(selectedCode == code);
    title->color = Palette::Named(selectedCode == code ? "text" : "muted");
}

void GuideParentMenuItemView::SetItem(Param param, Delegate<void(int)> callback) {
    Take(std::move(param));
    callback_ = std::move(callback);
    LookLikeGroup(true);
    const std::vector<int16_t>& codes = param_.codes;
    const bool isKnown = std::ranges::count(codes, param_.selectCode) > 0;
    const int16_t selected = isKnown || codes.empty() ? param_.selectCode : codes.front();
    children.Resize(codes.size());
    for (size_t index = 0; GuideChildMenuItemView & child : children) {
        child.Refresh({param_.childTitle.at(index), param_.newmark, param_.freemark, codes[index]});
        child.Object().name = std::to_string(codes[index++]);
        Rect::Of(child.Object()).SetHeight(GuideChildMenuItemHeight);
        child.itemToggle->SetGroup(childItemGroup->Object().Get<ToggleGroup>());
        child.itemToggle->SetOnWithoutNotify(child.code == selected);
        child.itemToggle->ValueChanged.Clear();
        child.itemToggle->ValueChanged.Add({this, [this, code = child.code](bool isOn) {
            if (isOn) OnChild(code);
        }});
        child.ChangeSelect(selected);
    }
    Unfold(unfolded_);
    SetObj(param_.objActive);
}

void GuideParentMenuItemView::SetItemText(Param param) {
    Take(std::move(param));
    LookLikeGroup(false);
}

void GuideParentMenuItemView::LookLikeGroup(bool hasEntries) {
    arrow->Object().SetActive(hasEntries);
    openGroup->SetActive(hasEntries);
    chosenEntry->SetActive(!hasEntries);
}

void GuideParentMenuItemView::RefreshParam(Param param) {
    Take(std::move(param));
    SetObj(param_.objActive);
    RefreshNewMark(param_.newmark);
}

void GuideParentMenuItemView::Take(Param param) {
    param_ = std::move(param);
    title->text = param_.title;
    param_.remain = param_.remain && remainedTime;
    remainedTime->Object().SetActive(param_.remain);
    if (param_.remain) remainedTime->CountDownTo(param_.endTime);
}

Ref<GuideChildMenuItemView> GuideParentMenuItemView::FindChild(int code) const {
    for (GuideChildMenuItemView& child : children)
        if (child.code == code) return child;
    return {};
}

void GuideParentMenuItemView::Refresh() {
    if (!children.empty()) children.at(0).itemToggle->SetOn(true);
}

void GuideParentMenuItemView::OnToggle() {
    RefreshArrow(itemToggle->IsOn());
    ChangeSelect(itemToggle->IsOn());
}

void GuideParentMenuItemView::OnChild(int code) {
    for (GuideChildMenuItemView& child : children) child.ChangeSelect(code);
    callback_(code);
}

void GuideParentMenuItemView::OnStart() { Unfold(isOpen_); }

void GuideParentMenuItemView::OnUpdate() {
    constexpr float foldSeconds = 0.2f;
    if (unfolded_ != float(isOpen_)) Unfold(MoveTowards(unfolded_, isOpen_, Time::UnscaledDelta() / foldSeconds));
}

void GuideParentMenuItemView::Unfold(float share) {
    unfolded_ = share;
    const float eased = Ease(Curve::InOut, share);
    arrow->SetRotationZ(pressedRotation * eased);
    childItemGroup->SetHeight(GuideChildMenuItemHeight * float(children.size()) * eased);
    childItemGroup->alpha = eased;
    childItemGroup->Object().SetActive(share > 0);
}

}
