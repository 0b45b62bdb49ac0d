#pragma once

#include "app/view/parts/RowList.h"
#include "app/view/popups/PopupAssist.h"
#include "features/leagues/MusicRankingControl.h"
#include "features/shared/ranks/RankingItemParams.h"
#include "features/shared/songs/RecordViews.h"

namespace kestrava {

/// The hundred best players of a song, beside its jacket.
class MusicRankingPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<MusicEntry> song;
        std::vector<RankingItemParams> itemParams;
    };

    Bound<RecordAlbumView> album{this, "album"};
    Bound<RowList> ranking{this, "ranking"};
    Bound<GameObject> nobody{this, "nobody"};

protected:
    void OnBuildContents() override;
};

/// Shows this season's whole ranking of the chosen song, and brings the song screen's two records up to date.
class MusicRankingAssist : public PopupAssist<MusicRankingAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &MusicRankingAssist::Fetch); }

private:
    void Fetch();
    void OnFetched(Ptr<MusicRankingControl::Data> list);
    void RefreshSongScreen() const;
    void OpenRanking();
    void End() { Complete(); }

    Ptr<MusicEntry> song_;
    int generation_ = 0;
    Ptr<MusicRankingControl::Data> list_;
};

}
