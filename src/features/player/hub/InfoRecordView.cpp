#include "features/player/hub/InfoRecordView.h"

#include "app/view/Pictures.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/Ranking.h"
#include "features/music/MusicControl.h"
#include "foundation/text/StringExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InfoRecordView> infoRecordView{
    "InfoRecordView",
    {
        {"OnClickRecordButton", &InfoRecordView::OnClickRecordButton},
        {"OnClickArenaRecordButton", &InfoRecordView::OnClickArenaRecordButton},
        {"OnClickRecordMove", &InfoRecordView::OnClickRecordMove},
    },
};

namespace {

using Records = std::vector<InfoRecordView::Record>;

Records RecordsOf(const Ptr<Ranking>& ranking, size_t count) {
    Records records(count, {.name = LocaleControl::GetString(40103026)});
    for (size_t index = 0; ranking && index < count; ++index) {
        const auto song = MusicControl::Find(ranking->GetRecordMusic(int(index)));
        const int score = ranking->GetRecordScore(int(index));
        if (song && score != -1 && !song->MusicName().empty())
            records[index] = {song->AlbumImagePath, song->MusicName(), score};
    }
    return records;
}

void Fill(List<InfoRecordView::Slot>& slots, const Records& records) {
    for (size_t index = 0; InfoRecordView::Slot & slot : slots) {
        const InfoRecordView::Record& record = records.at(index++);
        const bool isSong = bool(record.albumPath);
        ShowOrStandIn(*slot.album, record.albumPath);
        slot.name->text = record.name;
        slot.score->text = isSong ? StringExtension::ToCommaSeparatedStringI(record.score) : "-";
        slot.arrow->SetActive(isSong);
        slot.button->interactable = isSong;
    }
}

}

InfoRecordView::Params InfoRecordView::ParamsOf(const Ptr<Ranking>& ranking, const Ptr<Ranking>& arenaRanking) const {
    return {LocaleControl::GetString(40103003), LocaleControl::GetString(40103004), ranking ? ranking->Score : 0,
            RecordsOf(ranking, slots.size()), RecordsOf(arenaRanking, arenaSlots.size())};
}

void InfoRecordView::Refresh(const Params& params) {
    header->text = params.header;
    totalScoreHeader->text = params.totalScoreHeader;
    totalScore->text = StringExtension::ToCommaSeparatedStringI(params.totalScore);
    Fill(slots, params.slotParams);
    Fill(arenaSlots, params.arenaSlotParams);
}

void InfoRecordView::OnClickRecordMove(GameObject& button) {
    if (button.name == "Button_Right") rankingAnimation->Play("InfoRankingSlotMoveRight");
    else if (button.name == "Button_Left") rankingAnimation->Play("InfoRankingSlotMoveLeft");
    LoadingIndicator::LockWhilePlaying(rankingAnimation);
}

}
