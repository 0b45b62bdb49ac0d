#include "features/lobby/NewsControl.h"

#include "app/frame/UriExecuteControl.h"
#include "app/frame/web/WebAddress.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/commands/Lobby.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/lobby/news/ExtraNewsControl.h"
#include "foundation/OrreryExtension.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

bool LeadsTo(const NewsEntry& news, std::string_view host) {
    const std::string link = Strings::ToLower(news.model->uri);
    return link.starts_with("kv://") && link.substr(5, link.find_first_of("/?#", 5) - 5) == host;
}

void ReplaceImage(NewsEntry& news, const std::string& address, const AssetPath& folder, int variant) {
    if (address.empty()) return;
    news.ImagePath =
        AssetPathControl::ToImagePath(address, folder, std::to_string(news.ObjectID()), Format("_{0}", variant));
}

/// Two kinds of link take their picture from elsewhere. False when there is nothing to show.
bool TakeSpecialImage(NewsEntry& news) {
    if (LeadsTo(news, "leaguetip"))
        ReplaceImage(news, LeagueControl::TipImageUrl(), AssetFolders::PATH_FOLDER_IMAGE_LEAGUE_TIP,
                     LeagueControl::LeagueClass);
    if (!LeadsTo(news, "extranews")) return true;

    const Ptr<ExtraNewsEntry> extra = ExtraNewsControl::GetExtraNews();
    if (!extra) return false;
    ReplaceImage(news, extra->model->image, AssetFolders::PATH_FOLDER_IMAGE_EXTRA_NEWS, extra->Code());
    news.ExtraUri = extra->model->uri;
    return true;
}

void Replace(const Records<News>& rows) {
    NewsControl::IsOpened = true;
    NewsControl::LastTime = TimeControl::CurrentTime();
    NewsControl::Map.clear();
    for (size_t index = 0; index < rows.size(); ++index) try {
            NewsControl::Map.try_emplace(rows[index]->ObjectID, New<NewsEntry>(rows[index]));
        } catch (const std::exception& error) {
            Log::Warning(Format("the news: {0}, IDX:{1}", error.what(), index));
        }
}

}

bool IsForPlayersLanguage(Language target) {
    const Language language = LocaleControl::LanguageCode();
    return target ==
           (language == Language::zhTW ? Language::koKR : language);  // which the server gives to Chinese news
}

NewsEntry::NewsEntry(Ptr<News> record)
    : model(std::move(record)), DisplayTerm(*TypeUtility::ToTerm(*model)),
      ImagePath(AssetPathControl::ToImagePath(model->image, AssetFolders::PATH_FOLDER_IMAGE_NEWS,
                                              std::to_string(ObjectID()))) {
    if (WebAddress(UriExecuteControl::AddressOf(model->uri)).authority.empty())
        throw std::invalid_argument("its link is no address");
    AssetControl::AddDownloadPath(ImagePath);
}

Language NewsEntry::TargetLanguage() const {
    using enum Language;
    const Language target = model->targetLanguage;
    return target == koKR || target == zhTW || target == jaJP ? target : enUS;
}

bool NewsEntry::IsOpenPopupBannerURI() const { return Strings::EqualsIgnoringCase(model->uri, "kv://popupbanner"); }

Color NewsEntry::TextColor() const {
    return Color::Of(OrreryExtension::ToColor32(UseTextColor() ? model->textColor : "0x00000000"));
}

void NewsControl::Close() {
    IsOpened = false;
    LastTime = {};
    Map.clear();
    UpdateDisplayList();
}

bool NewsControl::IsUpdate() { return (TimeControl::CurrentTime() - LastTime).TotalSeconds() > 60; }

void NewsControl::MakeDue() {
    if (IsOpened) LastTime = TimeControl::CurrentTime().AddDays(-1);
}

void NewsControl::GetNewsData(Delegate<void(int)> callback) {
    if (!IsUpdate()) return callback(ResponseCode::OK);
    LoadingIndicator::Active();
    Promotion::getNewsData([callback](const NetworkHandler& handle, const Records<News>& rows) {
        LoadingIndicator::Complete();
        if (handle.isSucceed()) Replace(rows);
        callback(handle.code());
    });
}

void NewsControl::UpdateDisplayList() {
    DisplayList.clear();
    for (const auto& [id, news] : Map)
        if (IsForPlayersLanguage(news->TargetLanguage()) && news->IsDisplayed(TimeControl::CurrentTime()) &&
            TakeSpecialImage(*news))
            DisplayList.push_back(news);
    std::ranges::stable_sort(DisplayList, {}, [](const Ptr<Data>& news) { return news->Index(); });

    LobbyDisplayList.clear();
    BannerDisplayList.clear();
    for (const Ptr<Data>& news : DisplayList)
        (news->BannerLocate() == NEWS_TYPE::LOBBY ? LobbyDisplayList : BannerDisplayList).push_back(news);
}

}
