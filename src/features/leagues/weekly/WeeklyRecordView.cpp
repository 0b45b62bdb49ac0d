#include "features/leagues/weekly/WeeklyRecordView.h"

#include "app/view/Pictures.h"
#include "features/leagues/Ranking.h"
#include "features/music/MusicControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<WeeklyRecordSlot> weeklyRecordSlot{"WeeklyRecordSlot", {{"OnClick", &WeeklyRecordSlot::OnClick}}};
static const Register<WeeklyRecordView> weeklyRecordView{"WeeklyRecordView"};

void WeeklyRecordSlot::Show(int musicCode, int points) {
    const Ptr<MusicEntry> song = MusicControl::Find(musicCode);
    const bool isFilled = song && points != -1 && !song->MusicName().empty();
    filled->SetActive(isFilled);
    empty->SetActive(!isFilled);
    if (!isFilled) return;
    musicCode_ = musicCode;
    ShowOrStandIn(*album, song->AlbumImagePath);
    name->text = song->MusicName();
    score->text = Format("{0:N0}", points);
}

void WeeklyRecordView::ShowRecords(const Ptr<Ranking>& row, Delegate<void(int)> chosen) {
    constexpr size_t songsOfAWeek = 5;
    const Ranking shown = row ? *row : Ranking();
    slots.Resize(songsOfAWeek);
    for (int index = 0; WeeklyRecordSlot & slot : slots) {
        slot.Show(shown.GetRecordMusic(index), shown.GetRecordScore(index));
        slot.Chosen = chosen;
        ++index;
    }
    if (std::exchange(total_, shown.Score) != shown.Score) counted_ = 0;
}

void WeeklyRecordView::OnUpdate() {
    constexpr float seconds = 0.6f;
    if (counted_ >= seconds) return;
    counted_ = std::min(counted_ + Time::Delta(), seconds);
    const double rest = 1 - counted_ / seconds;
    totalScore->text = Format("{0:N0}", int(total_ * (1 - rest * rest * rest)));
}

}
