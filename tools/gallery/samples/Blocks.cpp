#include "app/view/parts/Carousel.h"
#include "app/view/parts/MenuItems.h"
#include "app/view/parts/RewardIcon.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

static void ShowBlocks(Easel& easel) {
    GameObject& sheet = easel.Open("Widgets/Blocks");
    const auto part = [&](const char* name) -> GameObject& { return *easel.pilot.Find(name); };
    const DateTime end = TimeControl::CurrentTime() + TimeSpan(52, 30, 0);
    GuideParentMenuItemView& first = *part("First").Get<GuideParentMenuItemView>();
    first.SetItem({.title = "Card packs", .codes = {1, 2}, .childTitle = {"Basic", "Premium"}, .newmark = true}, {});
    first.RefreshFreeMark(true);
    first.itemToggle->SetOn(true);
    part("Second").Get<GuideParentMenuItemView>()->SetItemText({.title = "My store", .remain = true, .endTime = end});
    sheet.GetBelow<Carousel>()->SetPages(4, *sheet.Find("Page")->Get<CellView>(), [](CellView& page, int index) {
        page.Object().GetBelow<Text>()->text = std::to_string(index + 1);
    });
    part("Points").Get<RewardIcon>()->Show(Currency(1), 9'999'999);
    part("Missing").Get<RewardIcon>()->Show(Ptr<DownloadPath>(), 0);
    part("Small").Get<RewardIcon>()->Show(Currency(0), 120);
    part("Tiles/Line").Get<RewardIcon>()->Show(Currency(2), 10);
    ShowPrice(part("Affordable"), {0, 2700});
    ShowPrice(part("Dear"), {1, 999'999'999, false});
    ShowLabel(part("Prices/Free"), LocaleControl::GetString(181600041), "green");
    part("TimePill").GetBelow<TimeLeft>()->CountDownTo(end);
}

static const Sample blocksSample{"Widgets/Blocks", ShowBlocks};

}
