#include "features/events/CollectEventAssist.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/tickets/SelectGroupAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/collect/CollectEventPopup.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Collecting = CollectEventControl;
using Opening = CollectEventBoxOpenType;

// Codes of the table of popups.
constexpr int normalBoxInfo = 23, normalBoxQuestion = 25, tooFewTickets = 27, noRoomForBox = 28, ticketsQuestion = 29,
              diamondsOrTicketsQuestion = 30, tooFewDiamonds = 31, diamondsQuestion = 32, collectEventOver = 71;

CollectEventPopup::Params CollectParams(const CollectEventEntry& event) {
    const auto text = [](int code, const auto& argument) {
        return FormatOrLog(LocaleControl::GetString(code), argument);
    };
    CollectEventPopup::Params params;
    params.icon = LocaleControl::GetString(21700325);
    params.title = event.EventTitle();
    params.message = event.EventDescription();
    params.recycle = false;
    params.TicketText = text(21700316, event.ItemName());
    params.premiumText =
        text(21700315, Format("{0}/{1}", Collecting::PremiumBoxOpenCount(), event.PremiunBoxOpenMaxCount()));
    if (Collecting::CheckExceedBoxOpenCount()) {
        params.doneText = text(21700320, event.PremiunBoxOpenMaxCount());
    } else if (!Collecting::GetPremiumBoxOpenAvailable()) {
        params.remainedText = LocaleControl::GetString(21700319);
        params.nextTime = Collecting::GetPremiumBoxNextOpenTime();
    }
    params.bgPath = event.EventBgImagePath;
    params.iconPath = event.EventItemImagePath;
    params.totalTicket = Collecting::TicketCount();
    params.totalDiamond = UserControl::Diamond();
    params.normalTicket = event.GeneralBoxOpenItemValue();
    params.premiumTicket = event.PremiumBoxOpenItemValue();
    params.premiumDiamond = event.PremiumBoxOpenDiamondValue();
    params.endTime = Collecting::GetItemEndTime();
    return params;
}

bool IsChoiceTicket(const Ptr<RecentProvide>& reward) { return reward->item == PaymentCategory::SELECT_CARD; }

/// The store's row for the first ticket among them, if it has one.
Ptr<SpecialStoreEntry> TicketRowOf(const Rewards& rewards) {
    for (const Ptr<RecentProvide>& reward : rewards) {
        const auto tickets =
            IsChoiceTicket(reward) ? ProvideData(reward).ToConsumableItem() : Records<ConsumableItemCount>();
        if (tickets.empty()) continue;
        for (const auto& row : SpecialStoreControl::DisplayListAll)
            if (row->PaymentCat() == PaymentCategory::SELECT_CARD && row->ItemDetailCode() == tickets.front()->code)
                return row;
        break;
    }
    return {};
}

}

void CollectEventAssist::Open(Callback callback, Delegate<void()> closeCallBack) {
    const auto onEnd = [=](bool isOk) {
        callback(isOk);
        closeCallBack();
        MainBus::Notify(BusKey::EventNewMarkRefresh);
    };
    Start(onEnd, &CollectEventAssist::Begin);
}

void CollectEventAssist::Begin() {
    event_ = Collecting::GetOpenCollectEventData();
    if (!event_) return TellThatItIsOver();
    Collecting::CheckEventData();
    LoadPictures({event_->EventBgImagePath, event_->EventItemImagePath}, &CollectEventAssist::OpenBoxes);
}

void CollectEventAssist::OpenBoxes() {
    using EVENT = CollectEventPopup::EVENT;
    popup_ = OpenPopup<CollectEventPopup>("Custom/Popup_Collect_Event", CollectParams(*event_),
                                          &CollectEventAssist::OnBoxesClosed);
    if (!popup_) return;
    popup_->BindEvent(EVENT::Open, Answer(&CollectEventAssist::OnOpenEvent));
    popup_->BindEvent(EVENT::Info, Answer([this](int box) { Tell(normalBoxInfo + box); }));
    // These two come by the clock, so they must not count as answers that end a wait.
    popup_->BindEvent(EVENT::Refresh, Method<&CollectEventAssist::Refresh>(this));
    popup_->BindEvent(EVENT::Reset, Method<&CollectEventAssist::Refetch>(this));
    if (!TimeControl::IsToday(Collecting::LastRequestTime)) Refetch();
}

void CollectEventAssist::Refresh() {
    if (popup_ && Collecting::IsEvent()) popup_->Refresh(CollectParams(*event_));
}

void CollectEventAssist::Refetch() {
    if (std::exchange(isFetching_, true)) return;
    ShowLoading();
    Collecting::GetCollectEventInfo(Answer([this](int code) {
        isFetching_ = false;
        if (code == ResponseCode::OK) Refresh();
    }));
}

void CollectEventAssist::OnOpenEvent(int button) {
    if (InventoryControl::CardMapCount() >= UserControl::CardInvenMaxCount()) return Tell(noRoomForBox);
    const auto grouped = [](int number) { return Format("{0:N0}", number); };
    const Opening type = Opening(int(Opening::GeneralBox) + button);
    const auto open = [this, type] { PlayGotcha(type); };
    const int tickets = Collecting::TicketCount(), diamonds = UserControl::Diamond();
    const int ticketPrice =
        type == Opening::GeneralBox ? event_->GeneralBoxOpenItemValue() : event_->PremiumBoxOpenItemValue();
    const int diamondPrice = event_->PremiumBoxOpenDiamondValue();
    const std::string name = event_->ItemName();

    if (type == Opening::PremiumBoxFree) open();
    else if (type != Opening::PremiumBoxDiamond && tickets < ticketPrice) Tell(tooFewTickets, {name, grouped(tickets)});
    else if (type == Opening::GeneralBox)
        Tell(normalBoxQuestion, {name, std::to_string(ticketPrice), grouped(tickets)}, open);
    else if (type == Opening::PremiumBoxUseItem)
        Tell(ticketsQuestion, {name, grouped(ticketPrice), grouped(tickets)}, open);
    else if (diamonds < diamondPrice) Tell(tooFewDiamonds, {grouped(diamonds)});
    else if (tickets < ticketPrice) Tell(diamondsQuestion, {std::to_string(diamondPrice), grouped(diamonds)}, open);
    else Tell(diamondsOrTicketsQuestion, {name, std::to_string(diamondPrice), grouped(tickets)}, open);
}

// With `ifOk` it is a question about paying.
void CollectEventAssist::Tell(int popupCode, const std::vector<std::string>& arguments, Delegate<void()> ifOk) {
    const auto argument = [&](size_t i) { return i < arguments.size() ? arguments[i] : ""; };
    const std::string message =
        FormatOrLog(LocaleControl::GetString(popupCode, LocaleType::Message), argument(0), argument(1), argument(2));
    Hide(popup_);
    if (!ifOk) return void(Own(ViewControl::OpenLocalePopup(popupCode, message, Answer([] {}))));
    Own(ViewControl::OpenPriceQuestion(popupCode, message, true, Answer([ifOk](bool isOk) {
        if (isOk) ifOk();
    })));
}

void CollectEventAssist::PlayGotcha(Opening type) {
    if (!Collecting::IsEvent()) return TellThatItIsOver();
    popup_->SetEnabled(false);  // its clock must not end the flow before the goods are shown
    Collecting::PlayGotcha(int(event_->Code()), type,
                           Answer([this, type](int code, const Rewards& rewards) { OnGotcha(type, code, rewards); }));
}

void CollectEventAssist::OnGotcha(Opening type, int code, const Rewards& rewards) {
    popup_->SetEnabled(true);
    if (code == ResponseCode::COLLECTIONEVENT_REWARD_TIMEEND) return TellThatItIsOver();
    if (code != ResponseCode::OK) return Refetch();  // the server knows something that the popup does not
    if (type == Opening::PremiumBoxDiamond) UserControl::DecreaseDiamond(event_->PremiumBoxOpenDiamondValue());
    granted_ = ProvideControl::CreateList(rewards);
    CollectEventOpenPopup::Params params;
    params.boxType =
        type == Opening::GeneralBox ? CollectEventOpenPopup::BoxType::Normal : CollectEventOpenPopup::BoxType::Premium;
    HideUntilShown(popup_);
    OpenPopup("Custom/Popup_CollectEvent_Open", params, &CollectEventAssist::RegisterCards);
}

void CollectEventAssist::TellThatItIsOver() {
    if (popup_) HideUntilShown(popup_);
    Own(ViewControl::OpenLocalePopup(collectEventOver, Answer([this] { Complete(false); })));
}

void CollectEventAssist::RegisterCards() {
    TrackingBusinessControl::SendProvideList(granted_, "product", "");
    ShowLoading();
    CardBookControl::RegistWithProvideList(granted_, Answer(&CollectEventAssist::ShowGoods));
}

void CollectEventAssist::ShowGoods() {
    if (Client::exceedMaxCardInventory) ViewControl::OpenInventoryFullPopup();
    auto param = ProvideControl::Param::Of({.icon = 21700301, .title = 21700303, .message = 15, .ok = 21700324});
    param.isStore = std::ranges::any_of(granted_, IsChoiceTicket);
    ProvideControl::Grant(granted_, param, Answer(&CollectEventAssist::OnGoodsShown));
}

void CollectEventAssist::OnGoodsShown(bool usesTicket) {
    Show(popup_);
    Refresh();
    if (usesTicket) OnUseItem();
}

void CollectEventAssist::OnUseItem() {
    constexpr PaymentCategory category = PaymentCategory::SELECT_CARD;
    const Ptr<SpecialStoreEntry> row = TicketRowOf(granted_);
    if (!row) return;
    Hide(popup_);
    if (UserControl::CardInvenMaxCount() < row->Quantity() + row->BonusQuantity() + InventoryControl::CardMapCount())
        return void(Own(ViewControl::OpenBuyFailedByInvenFullPopup(Answer([] {}))));

    const int ticket = row->ItemDetailCode();
    const auto onChosen = Answer([this, ticket](bool isChosen) {
        if (!isChosen) return;
        UserControl::AddSelectCardCount(category, ticket, -1);
        Hide(popup_);
        ViewControl::OpenCardBookGradeupPopup(Answer([] {}), true);
    });
    SelectGroupAssist::Open_Store(row->Code(), ticket, UserControl::FindSelectCardCount(category, ticket), category,
                                  nullptr, onChosen);
}

}
