// The player's record, name, language, picture and backdrops.

#include "server/calls/Call.h"
#include "world/schema/AppRows.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

namespace {

using enum PaymentCategory;

Json GetUserData(Call& call) {
    const Json user =
        call.ParamCount() == 0 ? call.Me().AsPlayer() : Player::Find(call, call.Param<int64_t>(0)).AsUser();
    return Json::Object({{"user", user}, {"nickname", user["nickname"]}});
}

Json GetUserDataWithNickname(Call& call) {
    const Json id =
        call.database.Value("SELECT objectID FROM players WHERE nickname = ?", {call.Param<std::string>(0)});
    return id.IsNull() ? Json() : Player(call, id.AsLong()).AsUser();
}

Json IsValidNickname(Call& call) {
    Player::CheckNickname(call, call.Param<std::string>(0));
    return {};
}

Json ChangeNickname(Call& call) {
    Player me = call.Me();
    Player::CheckNickname(call, call.Param<std::string>(0));
    if (me.Count("nicknameChanger") > 0) me.Add("nicknameChanger", -1);
    else me.Pay(Currency::Diamond, call.content.Integer(GameConfig::NICKNAME_CHANGE_DIAMOND_COST));
    me.Set("nickname", call.Param<std::string>(0));
    return {};
}

Json ChangeLanguage(Call& call) {
    const auto language = call.Param<Language>(0);
    Require(Player::IsLanguage(language), Code::EXCEPT);
    call.Me().Set("language", language);
    return {};
}

/// A row of the pictures, or an artist, whose own picture it then is.
Json ChangeProfileImage(Call& call) {
    const int code = call.Param<int>(0);
    if (const auto* const picture = call.content.Find<ProfileData>(code)) {
        const bool isFree = picture->eventType <= 0 && picture->saleItem != 1;
        Require(isFree || call.Me().Owns(PROFILE, code), Code::NOT_AVAILABLE_PRODUCT);
    } else {
        const auto* const artist = call.content.Find<ArtistData>(code);
        Require(artist && artist->isProfileImage, Code::NOT_EXIST_PRODUCT);
    }
    call.Me().Set("profileImage", code);
    return {};
}

Json BuyProfileImage(Call& call) {
    static constexpr int forRhythmPoints = 3;
    const auto* const picture = call.content.Find<ProfileData>(call.Param<int>(0));
    Require(picture, Code::NOT_EXIST_PRODUCT);
    Require(picture->saleItem == 1 && picture->eventType <= 0 && Content::IsOpen(*picture, call.now),
            Code::NOT_AVAILABLE_PRODUCT);
    Require(!call.Me().Owns(PROFILE, picture->code32), Code::ALREADY_HAVE_PROFILE);
    call.Me().Pay(picture->paymentType == forRhythmPoints ? Currency::RhythmPoint : Currency::Diamond, picture->price);
    call.Me().AddItem(PROFILE, picture->code32);
    return {};
}

Json GetBuyProfileImage(Call& call) { return call.Me().Owned(PROFILE); }

Json GetMyLobbyBgList(Call& call) {
    Json list = call.Me().Owned(MYLOBBY_BG);
    for (Json& entry : list.Items()) entry = Json::Object({{"bgCode", entry}});
    return list;
}

void ShowBackdrop(Call& call, int code, bool isShown) {
    Require(call.content.Find<LobbyBgData>(code), Code::LOBBYBG_NOT_EXIST);
    Require(call.Me().Owns(MYLOBBY_BG, code), Code::LOBBYBG_NOT_HAVE);
    auto shown = FromJson<std::vector<int>>(call.Me().Get("equipedLobbyBgList"));
    if (!isShown) std::erase(shown, code);
    else if (std::ranges::count(shown, code) == 0) shown.push_back(code);
    Require(std::ssize(shown) <= call.content.Integer(GameConfig::LOBBY_BG_SLIDE_MAX_COUNT), Code::EXCEED_LOBBY_BG);
    Require(!shown.empty(), Code::NOT_AVAILABLE_PRODUCT);
    call.Me().Set("equipedLobbyBgList", ToJson(shown));
}

/// The backdrop chosen at the first start is a gift; who chooses again before the end of it gives the first one back.
Json ChangeMyLobbyBg(Call& call) {
    Player me = call.Me();
    const int code = call.Param<int16_t>(0);
    const bool mayChoose = !me.HasFinishedTutorial() || me.Get("myLobbyBg").IsNull();
    if (mayChoose && std::ranges::count(call.content.List(GameConfig::DEFAULT_BG_LIST), code) > 0) {
        call.database.Run("DELETE FROM items WHERE owner = ? AND category = ? AND code IS ?",
                          {me.Id(), MYLOBBY_BG, me.Get("myLobbyBg")});
        me.Set("equipedLobbyBgList", Json::Array());
        me.AddItem(MYLOBBY_BG, code);
    }
    ShowBackdrop(call, code, true);
    me.Set("myLobbyBg", code);
    return {};
}

Json ChangeLobbyBgList(Call& call) {
    ShowBackdrop(call, call.Param<int>(0), call.Param<bool>(1));
    return {};
}

const Calls playerCalls{
    {"Account.getUserData", GetUserData},
    {"Account.getUserDataWithNickname", GetUserDataWithNickname},
    {"Account.isValidNickname", IsValidNickname},
    {"Account.changeNickname", ChangeNickname},
    {"Account.changeLanguage", ChangeLanguage},
    {"Account.changeProfileImage", ChangeProfileImage},
    {"Account.buyProfileImage", BuyProfileImage},
    {"Account.getBuyProfileImage", GetBuyProfileImage},
    {"Account.getMyLobbyBgList", GetMyLobbyBgList},
    {"Account.changeMyLobbyBg", ChangeMyLobbyBg},
    {"Account.changeLobbyBgList", ChangeLobbyBgList},
};

}

}
