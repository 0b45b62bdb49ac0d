#include "features/music/MusicRankingAssist.h"

#include "app/frame/SceneControl.h"
#include "features/leagues/RecordControl.h"
#include "features/music/MusicEntry.h"
#include "features/music/select/SelectMusicView.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/RankingItem.h"
#include "features/stage/GameControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MusicRankingPopup> musicRankingPopup{"MusicRankingPopup"};

void MusicRankingPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    album->ShowSong(*params.song);
    nobody->SetActive(params.itemParams.empty());
    ranking->Show<RankingItem>(params.itemParams.size(), [rows = params.itemParams](RankingItem& item, int index) {
        item.Refresh(rows.at(size_t(index)));
    });
}

void MusicRankingAssist::Fetch() {
    song_ = GameControl::SelectedMusic();
    if (!song_) return End();
    generation_ = SceneControl::Generation;
    ShowLoading();
    MusicRankingControl::LoadRankData(song_->Code(), RecordControl::GetCurrentWorldRecordCode(), false,
                                      MusicRank::Type::Full, Answer(&MusicRankingAssist::OnFetched));
}

void MusicRankingAssist::OnFetched(Ptr<MusicRankingControl::Data> list) {
    if (generation_ != SceneControl::Generation) return End();
    list_ = std::move(list);
    RefreshSongScreen();
    AssetControl::PathList paths;
    for (const auto& row : list_->List) row->ExtractProfilePath(paths);
    LoadPictures(paths, &MusicRankingAssist::OpenRanking);
}

void MusicRankingAssist::RefreshSongScreen() const {
    if (SceneControl::SceneId != SCENE_TYPE::SelectMusic) return;
    const Ref<SelectMusicView> view = Scene::Root().GetBelow<SelectMusicView>();
    if (!view) return;
    view->worldRecordView->Refresh(SongRecords::OfWorld(SongRecords::WorldRanker(list_, *song_)));
    view->myRecordView->Refresh(SongRecords::OfPlayer(song_->Code()));
}

void MusicRankingAssist::OpenRanking() {
    auto params = PopupTexts{.icon = 80401001, .title = 80402001, .ok = 80404001}.ToParams<MusicRankingPopup::Params>();
    params.song = song_;
    for (const auto& row : list_->List) {
        const ViewData::RankingLook look{RankingItem::PLACE::MUSIC_RANKING,
                                         row->IsMe() ? RankingItem::TYPE::My : RankingItem::TYPE::None};
        params.itemParams.push_back(ViewData::GetRankingItemViewData(row, look, std::nullopt));
    }
    OpenPopup("Custom/Popup_Music_Ranking", params, &MusicRankingAssist::End);
}

}
