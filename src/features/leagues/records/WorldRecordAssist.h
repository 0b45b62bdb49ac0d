#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/leagues/records/WorldRecordPopups.h"

namespace kestrava {

/// Shows the world records of the chosen song, season by season.
/// The caller learns whether all popups of records are to close.
class WorldRecordAssist : public PopupAssist<WorldRecordAssist, bool> {
public:
    enum class Form { FirstPlace, AllPlaces };

    static void Open(Form form, Callback callback) { Start(std::move(callback), &WorldRecordAssist::Prepare, form); }

private:
    void Prepare(Form form);
    void FetchSeason(int pageIndex);
    void OnMyRecord(int code, Records<MyRecord> records, int rank, int playerCount);
    void OnRanking(Ptr<MusicRankingControl::Data> ranking);
    void ShowSeason();
    void OnErrorClosed();
    void OnGuide();
    void OnPlayer(int64_t objectID);
    void ComeBack(bool isAll);
    void OnPopupClosed(bool isBack) { Complete(!isBack); }

    Form form_{};
    Ptr<MusicEntry> song_;
    std::vector<int> seasons_;
    int generation_ = 0;
    int pageIndex_ = 0;
    Ptr<WorldRecordPage> page_;  // the one that is being fetched
    Ptr<SeasonPopup::Params> params_;
    Ref<Popup> popup_;
};

}
