// The cards that go on stage, and the pictures of a stage.

#include "features/stage/loading/StageLoader.h"

#include "data/DownloadPath.h"
#include "data/ExtraResourceControl.h"
#include "data/URLsControl.h"
#include "data/files/AssetFolders.h"
#include "features/cards/GroupItem.h"
#include "features/events/CollectEventControl.h"
#include "features/livetheme/LiveThemeCard.h"
#include "features/music/MusicEntry.h"
#include "features/stage/GameControl.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/Random.h"

namespace kestrava {

namespace {

constexpr int aprilStagePicture = 10001;

/// Live themes stay out of rehearsals and lessons.
Ptr<LiveThemeCardEntry> LiveCardIn(const Ptr<GroupItem>& deck, size_t seat) {
    if (!deck || GameControl::RehearsalModeState() || GameControl::IsLesson()) return nullptr;
    const Ptr<ThemeCardItem> item = deck->GetLiveThemeCard(int(seat));
    return item ? item->LiveThemeCard : nullptr;
}

Ptr<CardItem> CardIn(const Ptr<GroupItem>& deck, size_t seat) {
    return deck && !GameControl::IsLesson() ? deck->CardItemList.at(seat) : nullptr;
}

Ptr<ArtistEntry> ArtistIn(const Ptr<GroupItem>& deck, size_t seat) {
    return deck ? deck->Group->ArtistList.at(seat)
                : ArtistControl::Find(ProjectInfo::InGameTutorialInfo::MEMBER_ARR.at(seat));
}

IngameCard PlayCardOf(const Ptr<GroupItem>& deck, size_t seat) {
    using enum IngameCard::CardType;
    IngameCard played{.cardType = deck ? None : Card};
    if (const Ptr<ArtistEntry> artist = ArtistIn(deck, seat)) played.Name = artist->Name();
    if (const Ptr<CardItem> card = CardIn(deck, seat)) {
        played.cardType = Card;
        played.Grade = int(card->Grade());
        played.Level = card->Level();
        played.Score = card->Score();
        played.Energy = card->Energy();
        played.IsRaveBonusEffect = card->Card->ThemeCode() == deck->ThemeCode;
    }
    if (const Ptr<LiveThemeCardEntry> live = LiveCardIn(deck, seat)) {
        played.cardType = LiveTheme;
        played.isSignature = live->IsLiveThemeSign();
    }
    return played;
}

}

void StageLoader::DealCards() {
    const size_t members = deck_ ? deck_->CardItemList.size() : ProjectInfo::InGameTutorialInfo::MEMBER_ARR.size();
    for (size_t seat = 0; seat < members; ++seat) {
        datas_.LoadedCardList.push_back(PlayCardOf(deck_, seat));
        datas_.LoadedCardRandomList.push_back(int(seat));
    }
    Random::Shared().Shuffle(datas_.LoadedCardRandomList);
    datas_.LoadedRaveBonus = GameControl::UsesRehearsalDeck() ? 3 : deck_ ? deck_->ThemeLevel : 0;
}

Task StageLoader::RequestPictures() {
    DealCards();
    datas_.LoadedPlate = {music_->MusicName(), music_->DisplayGroupName()};
    Fetch(music_->AlbumImagePath, [this](const Ptr<Texture>& picture) { datas_.LoadedPlate.Jacket = picture; });
    Fetch(BackgroundPath(), [this](const Ptr<Texture>& picture) { datas_.LoadedBG = picture; });
    Fetch(CollectEventControl::IconPath(), [this](const Ptr<Texture>& picture) { datas_.LoadedCollectIcon = picture; });
    for (size_t seat = 0; seat < datas_.LoadedCardList.size(); ++seat) {
        RequestSeat(seat);
        co_yield NextFrame();
    }
}

void StageLoader::RequestSeat(size_t seat) {
    const auto into = [&card = datas_.LoadedCardList.at(seat)](Ptr<Texture> IngameCard::* member) {
        return [&card, member](const Ptr<Texture>& picture) { card.*member = picture; };
    };
    const Ptr<CardItem> card = CardIn(deck_, seat);
    const Ptr<LiveThemeCardEntry> live = LiveCardIn(deck_, seat);
    const Ptr<ArtistEntry> artist = ArtistIn(deck_, seat);
    if (live) Fetch(live->LiveThemeImageSmall, into(&IngameCard::Photo));
    else if (card) Fetch(card->Card->PhotoPath(card->Grade(), ThemeTypeEntry::TYPE::Small), into(&IngameCard::Photo));
    else if (artist) Fetch(artist->SmallEmptyImagePath(), into(&IngameCard::Photo));
    if (live && live->IsLiveThemeSign()) Fetch(live->LiveThemeSignSmallImage, into(&IngameCard::Signature));
}

Ptr<DownloadPath> StageLoader::BackgroundPath() const {
    if (GameControl::PlayMode == GameControl::PLAYMODE_TYPE::AutoSync)
        return ExtraResourceControl::FindPath(ExtraResourceControl::AUTO_SYNC_IMAGE);
    if (deck_ && deck_->IsEquipBackground() && !GameControl::RehearsalModeState())
        if (const auto live = LiveThemeCardDataControl::Find(deck_->BackgroundLiveThemeCardCode))
            return live->ArtistBgImage;
    const Ptr<DownloadPath> april =
        GameControl::isAprilHardOn ? ExtraResourceControl::FindPath(aprilStagePicture) : nullptr;
    return april ? april : music_->ImagePath;
}

void StageLoader::Fetch(const Ptr<DownloadPath>& path, Delegate<void(const Ptr<Texture>&)> bind) {
    // What is known before any download has no pictures.
    if (!path || path->Url().empty() || path->Url().starts_with(AssetFolders::nowhere)) return;
    const auto load = URLsControl::LoadFrom_File_or_Location(path->TextureType(), path->FilePath(), path->Version(),
                                                             path->Locations(), 0, WWWFile::ORDER::Default, {});
    requests_.push_back({path, load, std::move(bind)});
}

// A stage does without a picture that does not come. The tutorial, which is played before anything is installed,
// takes it as a sign that there is no connection.
Task StageLoader::BindPictures() {
    for (const size_t count = requests_.size(); !requests_.empty() && !hasLostConnection_;) {
        const auto done = std::ranges::find_if(requests_, [](const Request& one) { return one.load->Value()->IsDone; });
        if (done != requests_.end()) {
            const Ptr<Texture> picture = done->load->Value()->Texture;
            hasLostConnection_ =
                !picture && !done->path->IsBuiltIn() && GameControl::PlayMode == GameControl::PLAYMODE_TYPE::Tutorial;
            done->bind(picture);
            requests_.erase(done);
        }
        UpdateSubProgress(1 - float(requests_.size()) / float(count));
        co_yield NextFrame();
    }
}

}
