#include "app/view/View.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<View> view{"View", {{"OnEventAnimation", &View::OnEventAnimation}}};
static const Register<NView> nView{"NView"};

template <class Node, class Base, class Argument>
auto BasicView<Node, Base, Argument>::FindViews(std::string_view tag) -> ViewList* {
    const auto found = std::ranges::find(tags_, tag, &Tagged::tag);
    return found == tags_.end() ? nullptr : &found->views;
}

template <class Node, class Base, class Argument>
auto BasicView<Node, Base, Argument>::OpenList(std::string_view tag) -> ViewList& {
    ViewList* const known = FindViews(tag);
    return known ? *known : tags_.emplace_back(Tagged{std::string(tag), {}}).views;
}

template <class Node, class Base, class Argument>
void BasicView<Node, Base, Argument>::AddView(std::string_view tag, const Ref<Node>& view) {
    if (view) OpenList(tag).push_back(view);
}

template <class Node, class Base, class Argument>
void BasicView<Node, Base, Argument>::AddViews(std::string_view tag, const ViewList& views) {
    OpenList(tag);
    for (const Ref<Node>& view : ViewList(views)) AddView(tag, view);  // they may be one of our own lists
}

template <class Node, class Base, class Argument>
bool BasicView<Node, Base, Argument>::RemoveView(std::string_view tag, const Ref<Node>& view) {
    ViewList* const views = FindViews(tag);
    if (!views) return false;
    const auto found = std::ranges::find(*views, view);
    if (found == views->end()) return false;
    views->erase(found);
    if (views->empty()) RemoveViews(tag);
    return true;
}

template <class Node, class Base, class Argument>
bool BasicView<Node, Base, Argument>::RemoveViews(std::string_view tag) {
    return std::erase_if(tags_, [&](const Tagged& list) { return list.tag == tag; }) > 0;
}

template <class Node, class Base, class Argument>
int BasicView<Node, Base, Argument>::UpdateRemovedViews(Reach reach) {
    int count = 0;
    for (auto list = tags_.begin(); list != tags_.end();) {
        const int dropped = int(std::erase(list->views, nullptr));
        count += dropped;
        if (reach == Reach::Hierarchy)
            for (const Ref<Node>& view : list->views) count += view->UpdateRemovedViews(reach);
        list = dropped > 0 && list->views.empty() ? tags_.erase(list) : list + 1;
    }
    return count;
}

template <class Node, class Base, class Argument>
auto BasicView<Node, Base, Argument>::Collect(Reach reach) const -> ViewList {
    ViewList found;
    for (const Tagged& list : tags_) {
        for (const Ref<Node>& view : list.views) {
            if (!view) continue;
            found.push_back(view);
            if (reach == Reach::Hierarchy) std::ranges::copy(view->Collect(reach), std::back_inserter(found));
        }
    }
    return found;
}

// What hangs under the tag itself comes first, then what the other children hold under it.
template <class Node, class Base, class Argument>
auto BasicView<Node, Base, Argument>::Collect(std::string_view tag, Reach reach) const -> ViewList {
    ViewList found, further;
    for (const Tagged& list : tags_) {
        ViewList& into = list.tag == tag ? found : further;
        for (const Ref<Node>& view : list.views) {
            if (!view) continue;
            if (list.tag == tag) into.push_back(view);
            if (reach == Reach::Hierarchy) std::ranges::copy(view->Collect(tag, reach), std::back_inserter(into));
        }
    }
    std::ranges::copy(further, std::back_inserter(found));
    return found;
}

template <class Node, class Base, class Argument>
bool BasicView<Node, Base, Argument>::IsDoneHierarchy() const {
    return std::ranges::all_of(Views<IWaitable>(Reach::Hierarchy), [](const auto& view) { return view->IsDone(); });
}

template <class Node, class Base, class Argument>
void BasicView<Node, Base, Argument>::BindEvent(EventKey key, Handler handler) {
    if (!events_.emplace(key.number, std::move(handler)).second)
        throw std::logic_error(this->Describe() + " has a handler already for event " + std::to_string(key.number));
}

template <class Node, class Base, class Argument>
void BasicView<Node, Base, Argument>::BindEvent(EventKey key, Delegate<void()> handler) {
    BindEvent(key, [handler](const Argument&) { handler(); });
}

template <class Node, class Base, class Argument>
void BasicView<Node, Base, Argument>::DoEvent(EventKey key, Argument argument) const {
    FindEvent(key)(std::move(argument));
}

template <class Node, class Base, class Argument>
auto BasicView<Node, Base, Argument>::FindEvent(EventKey key) const -> Handler {
    const auto found = events_.find(key.number);
    return found == events_.end() ? nullptr : found->second;
}

template <class Node, class Base, class Argument>
bool BasicView<Node, Base, Argument>::RemoveEvent(EventKey key) {
    return events_.erase(key.number) > 0;
}

template class BasicView<View, ManagedComponent, int>;
template class BasicView<NView, Component, Ref<GameObject>>;

}
