#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// Offers the orders of the song list, those of groups on one tab and those of songs on the other.
class FavoriteMusicPopup : public Popup {
public:
    enum class ORDER_TYPE { SORT, FILTER };

    struct Params : Popup::Params {
        Delegate<void()> isClose;  // when an order is chosen
        bool isSameType = true;    // no: even the order in force counts as a change
        int sortType = 0;
        OrderedMap<int, std::string> sortInfo;  // the codes with their names
    };

    struct Result : Popup::Result {
        void Clear() override;

        bool isChanged = false;
        int sortType = -1;
        std::string text;
    };

    static bool IsMusicType(int code) { return code < 200; }
    static ORDER_TYPE GetOrderType(int code) { return code % 200 >= 100 ? ORDER_TYPE::FILTER : ORDER_TYPE::SORT; }

    List<Bound<Toggle>> tabButtons{this, "tabButtons"};
    Bound<GameObject> albumContents{this, "albumContents"}, musicContents{this, "musicContents"};
    Clones<> albumMenus{this, "albumMenus"}, musicMenus{this, "musicMenus"};

    void OnTab();

protected:
    std::unique_ptr<Popup::Result> AllocResultType() const override { return std::make_unique<Result>(); }
    void OnBuildContents() override;

private:
    void AddMenu(int code, const std::string& label);
    void Choose(int code);
};

}
