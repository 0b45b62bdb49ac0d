#pragma once

#include "foundation/ManagedComponent.h"
#include "foundation/tasks/IWaitable.h"
#include "orrery/scene/Bound.h"

#include <map>

namespace orrery {
class Graphic;
}

namespace kestrava {

/// How far a search among child views goes.
enum class Reach { Children, Hierarchy };

/// An event of a view: one of its own enumeration, or a plain number.
struct EventKey {
    template <class T>
        requires(std::is_enum_v<T> || std::is_integral_v<T>)
    EventKey(T key) : number(int(key)) {}

    int number;
};

/// What the views of both toolkits share: child views under tags, and one handler for each event.
/// A view never calls its owner; it fires an event that the owner has bound.
template <class Node, class Base, class Argument>
class BasicView : public Base {
public:
    using ViewList = std::vector<Ref<Node>>;
    using Handler = Delegate<void(Argument argument)>;

    ViewList& OpenList(std::string_view tag);
    void AddView(std::string_view tag, const Ref<Node>& view);  // an absent one is left out
    void AddViews(std::string_view tag, const ViewList& views);
    bool RemoveView(std::string_view tag, const Ref<Node>& view);
    bool RemoveViews(std::string_view tag);
    ViewList* FindViews(std::string_view tag);  // null when there is no such tag
    /// Drops destroyed views from the lists, and says how many.
    int UpdateRemovedViews(Reach reach = Reach::Children);

    /// The living ones of a class or interface, each before its own children.
    template <class T = Node>
    std::vector<Ref<T>> Views(Reach reach = Reach::Children) const {
        return Only<T>(Collect(reach));
    }
    template <class T = Node>
    std::vector<Ref<T>> ViewsByTag(std::string_view tag, Reach reach = Reach::Children) const {
        return Only<T>(Collect(tag, reach));
    }

    /// Nothing below is still waiting for a picture.
    bool IsDoneHierarchy() const;

    void BindEvent(EventKey key, Handler handler);  // throws when the event has one already
    void BindEvent(EventKey key, Delegate<void()> handler);
    void DoEvent(EventKey key, Argument argument = {}) const;
    Handler FindEvent(EventKey key) const;
    bool RemoveEvent(EventKey key);

private:
    struct Tagged {
        std::string tag;
        ViewList views;
    };

    ViewList Collect(Reach reach) const;
    ViewList Collect(std::string_view tag, Reach reach) const;

    template <class T>
    static std::vector<Ref<T>> Only(const ViewList& views) {
        std::vector<Ref<T>> found;
        for (const Ref<Node>& view : views)
            if (T* one = dynamic_cast<T*>(view.Get())) found.emplace_back(one, view.GetLife());
        return found;
    }

    std::vector<Tagged> tags_;
    std::map<int, Handler> events_;
};

/// Hears of the colours that a view gives to its pictures.
class ViewListener {
public:
    virtual void OnColor(Graphic& image, Color baseColor, int index) = 0;
};

/// A part of a canvas screen. What goes with an event is a number: an index, a code or a choice.
class View : public BasicView<View, ManagedComponent, int> {
public:
    Ref<ViewListener> viewListener;  // for the views that have such pictures

    void AddViewListener(const Ref<ViewListener>& listener) { viewListener = listener; }
    /// Shows the data as it is now.
    virtual void Refresh() {}
    /// For events of its clips: `<event at="0.5" call="OnEventAnimation(done)"/>`.
    virtual void OnEventAnimation(const std::string&) {}
};

/// A part of a screen that is drawn with sprites.
class NView : public BasicView<NView, Component, Ref<GameObject>> {
public:
    void AddEvent(EventKey key, Handler handler) { BindEvent(key, std::move(handler)); }
    void AddEvent(EventKey key, Delegate<void()> handler) { BindEvent(key, std::move(handler)); }
};

extern template class BasicView<View, ManagedComponent, int>;
extern template class BasicView<NView, Component, Ref<GameObject>>;

}
