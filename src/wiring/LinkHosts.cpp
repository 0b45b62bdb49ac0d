#include "app/frame/Link.h"

#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/PopupRoot.h"
#include "data/AssetControl.h"
#include "data/URLsControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/CollectEventAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/lobby/EventBannersAssist.h"
#include "features/lobby/MessageAssist.h"
#include "features/lobby/MessageControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SignInService.h"
#include "features/signin/SignUpAssist.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/stage/GameControl.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

using enum URI_RESULT;
using LeagueType = GameControl::LEAGUE_TYPE;

std::optional<int16_t> CodeIn(const Link& link, const char* key) { return TryParseNumber<int16_t>(link.Value(key)); }

void SayItIsClosed(const Link& link) {
    constexpr int closedPopup = 105;
    ViewControl::OpenLocalePopup(closedPopup, [link](bool) { link.callback(Cancel); });
}

void SwitchTo(const Link& link, SCENE_TYPE scene) {
    LoadingIndicator::Active();
    SceneControl::OpenScene(scene, {}, link.Report(Ok));
}

void ShowNotice(const Link& link) {
    Popup::Params params;
    params.icon = link.Required("icon");
    params.title = LocaleControl::TryParseString(link.Required("title"));
    params.message = LocaleControl::TryParseString(link.Required("msg"));
    params.btnOkText = LocaleControl::TryParseString(link.Required("btnok"));
    ViewControl::OpenPopup("System/Popup_Notice_1Btn", params, ViewControl::WhenAnswered(link.ReportAnswer()));
}

void ShowLoadedImage(const Link& link, const WWWFile::Data& image) {
    LoadingIndicator::Complete();
    if (!image.Texture) return link.callback(Cancel);
    Popup::Params params;
    params.btnOkIsImage = params.imageTextureNativeSize = true;
    params.imageTexture = image.Texture;
    ViewControl::OpenPopup("System/Popup_Full_Image", params, ViewControl::WhenAnswered([link](bool isOk) {
        if (!isOk || link.Value("link").empty()) return link.ReportAnswer()(isOk);
        UriExecuteControl::OpenUri(link.Value("link"), false, link.callback, link.networkError);
    }));
}

// It becomes part of a path, so it must not lead out of its folder.
std::string CacheFileOf(const std::string& name) {
    const auto isPlain = [](unsigned char character) {
        return std::isalnum(character) || character == '.' || character == '_' || character == '-';
    };
    if (name == ".." || !std::ranges::all_of(name, isPlain)) throw std::invalid_argument("'file' must be a plain name");
    return Format("{0}fullpop/{1}.i.bytes", AssetControl::PATH_FOLDER_IMAGE.Text(), name);
}

void ShowImage(const Link& link) {
    const std::string url = UriExecuteControl::AddressOf(link.Required("imageurl"));
    const std::string version = UriQuery::ExtractQueryText(url).value_or("");
    const std::string file = link.Value("file").empty() ? "" : CacheFileOf(link.Value("file"));
    if (file.empty() && !link.HasNetwork()) return;

    constexpr auto type = WWWFile::TYPE::Texture;
    constexpr auto order = WWWFile::ORDER::Foremost;
    constexpr unsigned options = WWWFile::OPTION_AUTO_DELETE;
    const auto show = [link](const Ptr<WWWFile::Result>& result) { ShowLoadedImage(link, *result->Value()); };
    const WWWFile::LocationList locations = WWWFile::Location::CreateNet(url, file.empty());
    LoadingIndicator::Active();
    if (file.empty()) URLsControl::LoadFrom_Location(type, locations, options, order, show);
    else URLsControl::LoadFrom_File_or_Location(type, file, version, locations, options, order, show);
}

void OpenLiveThemeBook(const Link& link) {
    if (!LiveThemeTuning::IsLiveThemeOpen) return SayItIsClosed(link);
    const Ref<based::Scene> scene = SceneControl::SceneInstance();
    if (!scene || scene->IsLocked()) return link.callback(Cancel);
    LoadingIndicator::Active();
    scene->SetStateOpenScene(SCENE_TYPE::LiveThemeBook, {}, link.Report(Ok));
}

void RefreshPlayer(const Link& link) {
    LoadingIndicator::Active();
    UserControl::UpdatePlayerInfo([link](bool) {
        LoadingIndicator::Complete();
        link.callback(Ok);
    });
}

void OpenStarPass(const Link& link) {
    using enum StarPassAssist::OPEN_TYPE;
    const auto closed = [link](StarPassAssist::POPUP_EVENT_TYPE event) {
        if (event == StarPassAssist::POPUP_EVENT_TYPE::EVENT_NULL) SayItIsClosed(link);
        else link.callback(Ok);
    };
    StarPassAssist::Open(closed, Strings::ToLower(link.Value("type")) == "mission" ? MISSION_VIEW : TIER_REWARD_VIEW);
}

void OpenCardBook(const Link& link) {
    CardBookControl::SharedInfo = CardBookControl::MyInfo;
    CardBookControl::SharedInfo->Sort();
    SwitchTo(link, SCENE_TYPE::CardBook);
}

void OpenSongs(const Link& link) {
    using enum GameControl::URI_MUSIC_TYPE;
    const bool namesSong = link.query.contains("music");
    const std::optional<int16_t> code = CodeIn(link, namesSong ? "music" : "group");
    GameControl::UriMusicType = !code ? None : namesSong ? Music : Group;
    GameControl::UriCode = code.value_or(GameControl::UriCode);
    if (const auto difficult = CodeIn(link, "difficult"); difficult >= 0 && difficult <= int(Difficult::HARD))
        GameControl::SetSelectedDifficult(Difficult(*difficult));
    GameControl::LeagueMode = LeagueType::Weekly;
    MainBus::Notify(BusKey::UserLeague);
    SwitchTo(link, SCENE_TYPE::SelectMusic);
}

void OpenStarLeague(const Link& link) {
    GameControl::LeagueMode = LeagueType::Kestrava;
    SwitchTo(link, SCENE_TYPE::SelectMusicStar);
}

void OpenInventory(const Link& link) {
    if (const auto group = CodeIn(link, "team")) InventoryControl::SetSelectedGroupCode(*group);
    LoadingIndicator::Active();
    SceneControl::OpenScene(SCENE_TYPE::Inventory, link.Report(Ok));
}

void OpenMyLobby(const Link& link) {
    constexpr int myLobbyView = 1;
    const auto closePopups = [] { PopupRoot::Instance->ClosePopupForce(); };
    if (SceneControl::SceneId != SCENE_TYPE::Lobby) {
        GameControl::MyLobbyViewType = myLobbyView;
        SwitchTo(link, SCENE_TYPE::Lobby);
    } else if (GameControl::MyLobbyViewType != myLobbyView) {
        RequestBus::Notify(BusKey::MyLobby, closePopups);
    } else {
        closePopups();
    }
}

void OpenBackdropStore(const Link& link) { MyLobbyAssist::EventBannerOpenBgStore(link.Report(Ok)); }

void SignInAgain(const Link& link) {
    LoadingIndicator::Active();
    LoginControl::LoginAuto([link](int code, const Rewards& rewards) {
        LoadingIndicator::Complete();
        constexpr StandardPopups::Notice restartNotice{{142101001, 142102001, 142103001, 142104001}};
        if (code != ResponseCode::OK) return void(restartNotice(SystemControl::Reset));
        ShowLoginRewards(rewards, [link] {
            ViewControl::IsRelogin = true;
            SceneControl::OpenScene(SCENE_TYPE::Lobby, link.Report(Ok));
        });
    });
}

void SwitchMusic(const Link& link) {
    const std::string play = Strings::ToLower(link.Value("play"));
    if (play == "true") BgmPlayer::ResumeAll();
    if (play == "false") BgmPlayer::PauseAll();
}

void RequestReward(const Link& link) {
    if (link.Value("type") == "sso") TolvanAccountControl::RequestTolvanAccountReward(link.ReportAnswer());
    else link.callback(Cancel);
}

void FetchMessages(const Link&) {
    LoadingIndicator::Active();
    MessageControl::GetMessageList(true, [](int) { LoadingIndicator::Complete(); });
}

void OpenStore(const Link& link) {
    using enum StoreAssist::TYPE;
    RecommendStoreControl::UpdateDisplayList();
    if (!link.query.contains("menu")) {
        constexpr std::pair<std::string_view, StoreType> tables[]{{"diamondstoredata", Diamond},
                                                                  {"cardstoredata", CardPack},
                                                                  {"rhythmpointstoredata", RhythmPoint},
                                                                  {"headphonestoredata", Headphone}};
        StoreType tab = RecommendStoreControl::DisplayList.empty() ? Diamond : Recommend;
        for (const auto& [table, type] : tables)
            if (link.query.contains("type") && Strings::ToLower(link.Value("type")) == table) tab = type;
        return StoreAssist::Open(tab, link.Report(Ok));
    }

    const int16_t code = ParseNumber<int16_t>(link.Value("menu"));
    const Ptr<StoreMenuControl::Data> menu = StoreMenuControl::Find(code);
    if (!menu) throw std::invalid_argument(Format("the store has no menu {0}", code));
    StoreMenuControl::UpdateDisplayList(menu->TapGroup());
    const auto& shown = StoreMenuControl::DisplayList;
    StoreAssist::Open(shown.empty() ? NewBanner : StoreAssist::TYPE(shown.front()->StoreType()), link.Report(Ok), code);
}

void RefreshEvents(bool) { MainBus::Notify(BusKey::EventRefresh); }

void OpenMissionEvent(const Link& link, int16_t code) {
    const Ptr<EventManagementControl::Data> event = EventManagementControl::FindMission(code);
    if (!event) return SayItIsClosed(link);
    AssetControl::PathList pictures;
    AssetControl::AddPathSafe(pictures, event->EventHeadPath());
    AssetControl::AddPathSafe(pictures, event->EventTailPath());
    LoadingIndicator::Active();
    AssetControl::PreloadTexture(pictures, [link, event] {
        LoadingIndicator::Complete();
        EventMissionAssist::Open(event->EventCode(), RefreshEvents, link.callback);
    });
}

void OpenEvent(const Link& link) {
    if (link.query.empty()) return MissionAssist::Open([](bool) { Popup::CloseAll(false); }, MissionAssist::TAB::Event);
    if (link.Value("eventType").empty() || link.Value("eventCode").empty()) return link.callback(Cancel);

    const auto type = EventManagementType(ParseNumber<int16_t>(link.Value("eventType")));
    const int16_t code = ParseNumber<int16_t>(link.Value("eventCode"));
    if (type == EventManagementType::MISSION) return OpenMissionEvent(link, code);
    if (type != EventManagementType::COLLECT) return;
    if (CollectEventControl::GetOpenCollectEventData()) CollectEventAssist::Open(RefreshEvents, link.Report(Cancel));
    else SayItIsClosed(link);
}

constexpr LinkHost hosts[] = {
    {"popup1", ShowNotice},
    {"fullpopup1", ShowImage},
    {"livethemebook", OpenLiveThemeBook, SCENE_TYPE::LiveThemeBook},
    {"userinfo", RefreshPlayer},
    {"lobbybgstore", OpenBackdropStore, SCENE_TYPE::Lobby},
    {"starpass", OpenStarPass},
    {"cardbook", OpenCardBook, SCENE_TYPE::CardBook},
    {"leaguetip", OpenSongs, SCENE_TYPE::SelectMusic},
    {"selectmusic", OpenSongs, SCENE_TYPE::SelectMusic},
    {"popupbanner", [](const Link& link) { EventBannersAssist::Open(link.Report(Ok)); }},
    {"relogin", SignInAgain},
    {"bgm", SwitchMusic},
    {"postbox", [](const Link& link) { MessageAssist::Open(link.ReportAnswer()); }},
    {"mylobby", OpenMyLobby, SCENE_TYPE::Lobby},
    {"reward", RequestReward},
    {"offerwall", [](const Link& link) { ADAssist::Open(ADType::Offerwall, 0, [link](bool) { link.callback(Ok); }); }},
    {"messagelist", FetchMessages},
    {"signup", [](const Link& link) { SignUpAssist::Open(link.ReportAnswer()); }},
    {"store", OpenStore},
    {"kestrava", OpenStarLeague, SCENE_TYPE::SelectMusicStar},
    {"inventory", OpenInventory, SCENE_TYPE::Inventory},
    {"event", OpenEvent},
};

}

const LinkHost* LinkHost::Find(std::string_view name) {
    const auto found = std::ranges::find(hosts, name, &LinkHost::name);
    return found == std::end(hosts) ? nullptr : found;
}

}
