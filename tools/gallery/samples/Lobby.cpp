/*
 * Shows the lobby scene, the message popups, the event banners and the two notice overlays.
 * Messages are made up by SampleMessage, wrapped in a MessageEntry and turned into popup
 * parameters by RowOf for the list or ContentsOf for a single one, so they take the game's own
 * path from record to text. The overlays are filled by writing to them directly. Expiry times are
 * counted from the current time, so the remaining hours look the same on any day.
 */
#include "app/frame/DirectStart.h"
#include "app/frame/SceneControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/lobby/EventBannersAssist.h"
#include "features/lobby/LobbyScene.h"
#include "features/lobby/LocalNoticeControl.h"
#include "features/lobby/MessageEntry.h"
#include "features/lobby/UpdateNoticeAssist.h"
#include "features/lobby/messages/MessageListPopup.h"
#include "features/lobby/messages/MessageParams.h"
#include "features/lobby/ticker/LocalNotice.h"
#include "features/lobby/ticker/ServerNotice.h"
#include "orrery/stage/Screen.h"
#include "tools/gallery/Sample.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

void EnterLobby(Easel& easel) {
    // Both flags are static and must be set before the scene opens.
    DirectStart::IsQuietLobby = AssetControl::IsResourceDownloadComplete = true;
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    easel.pilot.WaitFor("Play");
    easel.pilot.Advance(1);
}

Ptr<Message> SampleMessage(std::string subject, std::optional<PaymentCategory> gift, int quantity, double hoursLeft) {
    const auto message = New<Message>();
    message->subject = std::move(subject);
    message->description = "Locale@625000002";
    message->type = gift ? MessageType::EVENT : MessageType::NOTICE;
    message->provideItem = gift;
    message->provideItemSub = "S";
    if (gift) message->quantity = quantity;
    message->isLimited = hoursLeft != 0;
    // Filled in even for an unlimited message, where it is simply the present moment; isLimited
    // tells whether it counts.
    message->expiredAt = TimeExtension::DateTimeToUnixTimeMs(TimeControl::CurrentTime().AddHours(hoursLeft));
    return message;
}

Ptr<Message> SampleGift() {
    const auto gift = SampleMessage("Locale@9", PaymentCategory::CARD_PACK_PREMIUM_30, 30, 23.7);
    // SampleMessage has made it an event because it carries an item, so the type is changed
    // afterwards. The sender's twelve wide characters and the size tag in the text try out the
    // layout.
    gift->type = MessageType::GIFT;
    gift->sender = "あいうえおかきくけこさし";
    gift->description = "<size=90>Good luck</size> in the league!";
    return gift;
}

void ShowMessages(const Records<Message>& messages, TimeSpan bonusWait) {
    auto params = PopupTexts{.icon = 70401001, .title = 70402001}.ToParams<MessageListPopup::Params>();
    params.isEnabled = true;
    // The rows keep the order of the messages; an empty list leaves the array empty.
    for (const Ptr<Message>& message : messages) params.itemParamsArray.push_back(RowOf(MessageEntry(message)));
    // The waiting time is not part of the parameters, so it is given to the popup's own component
    // once the popup is open.
    ViewControl::OpenPopup("Custom/Popup_Message_List", params)
        ->Object()
        .Get<MessageListPopup>()
        ->RefreshAdButton(bonusWait);
}

void ShowManyMessages(Easel&) {
    using enum PaymentCategory;
    // Seven rows with different cases: a huge amount with days left, hours left, a gift with a
    // sender, plain notices without a limit, one that expired an hour ago and one with seconds to
    // go. No wait is set for the bonus.
    ShowMessages({SampleMessage("Locale@625000009", FREE_RHYTHM_POINT, 999'999'999, 150),
                  SampleMessage("Locale@625000011", FREE_HEADPHONE, 20, 2.1), SampleGift(),
                  SampleMessage("Locale@625000001", {}, 0, 0), SampleMessage("Locale@625000007", FREE_DIAMOND, 3, -1),
                  SampleMessage("Locale@625000005", SELECT_CARD, 1, 0.01), SampleMessage("Locale@625000013", {}, 0, 0)},
                 {});
}

void ShowMessage(const Ptr<Message>& message) {
    ViewControl::OpenPopup("Custom/Popup_Message_Contents", ContentsOf(MessageEntry(message)));
}

void ShowPoster(Easel& easel) {
    const auto message = SampleMessage("Locale@625000013", {}, 0, 0);
    // The description is replaced before ContentsOf turns the message into parameters, or the
    // popup would get the default text.
    message->description = R"({"image":"", "href":"kv://cardbook", "text":""})";
    auto params = ContentsOf(MessageEntry(message));
    // The picture comes from one of the lobby's own sceneries and is set on the finished
    // parameters.
    params.imagePath = LobbyBgDataControl::SceneryOf(11)->BgImageLarge();
    ViewControl::OpenPopup("Custom/Popup_Message_Contents", params);
    easel.pilot.Advance(0.5f);
}

void ShowTickerLine(Easel& easel) {
    ServerNotice& ticker = easel.Open<ServerNotice>("Overlays/ServerNotice");
    ticker.SetEnabled(false);
    ticker.ShowNotice(LocaleControl::GetString(631000023));
}

void ShowMissionNotices(Easel& easel) {
    LocalNotice& notices = easel.Open<LocalNotice>("Overlays/LocalNotice");
    // The overlay must have at least three items, one for each title.
    constexpr std::array titles{70005107, 181450038, 181450039};
    for (size_t index = 0; index < titles.size(); ++index) {
        notices.items.at(index)->title->text = LocaleControl::GetString(titles[index]);
        notices.items.at(index)->subTitle->text = LocaleControl::GetString(631000001);
    }
    // Switched on last, when the texts are already in place.
    notices.noticeObj->SetActive(true);
}

const Sample lobbySamples[]{
    {"Scenes/LobbyScene", EnterLobby},
    {"Scenes/LobbyScene#league",
     [](Easel& easel) {
    EnterLobby(easel);
    // Set once the lobby is up and before the league is opened, so that the view starts with this
    // time.
    LeagueControl::EndTime = TimeControl::CurrentTime() + TimeSpan(23, 59, 59);  // the longest to write
    easel.pilot.Tap("ShowLeague");
    easel.pilot.Advance(1);
    Screen::SetDrawing(true);  // so that the cards are their still picture, as in a window
    easel.pilot.Frames(2);
    // Drawing is a global switch, so it is turned off again after the two frames that need it.
    Screen::SetDrawing(false);
}},
    {"Custom/Popup_Message_List", ShowManyMessages},
    {"Custom/Popup_Message_List#empty", [](Easel&) { ShowMessages({}, TimeSpan(24, 30, 0)); }},
    {"Custom/Popup_Message_Contents", [](Easel&) { ShowMessage(SampleMessage("Locale@625000001", {}, 0, 0)); }},
    {"Custom/Popup_Message_Contents#gift", [](Easel&) { ShowMessage(SampleGift()); }},
    {"Custom/Popup_Message_Contents#box",
     [](Easel&) { ShowMessage(SampleMessage("Locale@625000005", PaymentCategory::THEME_CHANGER, 1, 20)); }},
    {"Custom/Popup_Message_Contents#picture", ShowPoster},
    {"Custom/Popup_EventBanners", [](Easel&) { EventBannersAssist::Open({}); }},
    {"Custom/Popup_EventBanners#empty",
     [](Easel&) {
    // Opened without EventBannersAssist and with texts alone, so no banners are in the parameters.
    const PopupTexts texts{.icon = 21705002, .title = 21705003};
    ViewControl::OpenPopup("Custom/Popup_EventBanners", texts.ToParams<EventBannersPopup::Params>());
}},
    {"Custom/Popup_Update_Notice", [](Easel&) { UpdateNoticeAssist::Open(true, true, {}); }},
    {"Overlays/ServerNotice", ShowTickerLine},
    {"Overlays/LocalNotice", ShowMissionNotices},
};

}

}
