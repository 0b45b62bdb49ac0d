#include "features/events/collect/MusicAnniversaryAssist.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/music/MusicControl.h"
#include "features/stage/StageTuning.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

static const Register<MusicAnniversaryPopup> musicAnniversaryPopup{"MusicAnniversaryPopup"};
static const Register<BirthdayItemView> birthdayItemView{"BirthdayItemView"};

namespace {

std::string ScoreBonusText(double percent) { return FormatOrLog(LocaleControl::GetString(120806003), percent); }

BirthdayItemView::Params BirthdayOf(const ArtistEntry& artist) {
    constexpr int firstPosition = 51003001, positions = 3, nameAndPosition = 631900023;
    std::string name = artist.Name();
    if (const int position = artist.Position() ? int(*artist.Position()) : -1; position >= 0 && position < positions)
        name = FormatOrLog(LocaleControl::GetString(nameAndPosition), name,
                           LocaleControl::GetString(firstPosition + position));
    return {artist.ProfileImagePath(), artist.Birthday(), name, ScoreBonusText(StageTuning::BirthdayBonusValue),
            artist.AnniversaryPeriod()};
}

}

void MusicAnniversaryAssist::Explain(int16_t musicCode) {
    constexpr int anniversaryTexts = 68;
    const Ptr<MusicEntry> song = MusicControl::Find(musicCode);
    const Ptr<LocalePopupControl::Data> texts = LocalePopupControl::Find(anniversaryTexts);
    const int birthdayDays = StageTuning::BirthdayBonusDays, releaseDays = StageTuning::ReleaseBonusDays;
    MusicAnniversaryPopup::Params params;
    params.title = texts->Title();
    const int days = birthdayDays == releaseDays ? 2 : 1;  // one sentence, or one for each
    params.messageList = {
        FormatOrLog(texts->GetMessage(0), song->AnniversaryBonusValue()),
        FormatOrLog(texts->GetMessage(days), birthdayDays, 2 * birthdayDays + 1, releaseDays, 2 * releaseDays + 1)};
    params.btnOkText = texts->GetButton(0);
    params.albumPath = song->AlbumImagePath;
    params.musicName = song->MusicName();
    if (song->IsReleaseBonus())
        params.release = {TimeControl::LongDate(TimeExtension::MsToDateTime(song->ReleaseDate())),
                          ScoreBonusText(song->ReleaseBonusValue()), song->AnniversaryPeriod()};
    for (const Ptr<ArtistEntry>& artist : song->BirthdayArtists()) params.birthdays.push_back(BirthdayOf(*artist));
    OpenPopup("Custom/Popup_Anniversary", params, &MusicAnniversaryAssist::OnPopupClosed);
}

void MusicAnniversaryPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    ShowOrStandIn(*album, params.albumPath);
    musicName->text = params.musicName;
    const Release release = params.release.value_or(Release());
    releaseView->SetActive(params.release.has_value());
    noRelease->SetActive(!params.release);
    releaseDate->text = release.releaseDate;
    bonusText->text = release.bonusText;
    bonusPeriod->text = release.bonusPeriod;
    noBirthday->SetActive(params.birthdays.empty());
    birthdays.Fill(params.birthdays, [](BirthdayItemView& view, const auto& birthday) { view.Refresh(birthday); });
}

void BirthdayItemView::Refresh(const Params& params) {
    ShowOrStandIn(*artist, params.artistPath);
    birthday->text = params.birthday;
    name->text = params.name;
    bonus->text = params.bonus;
    period->text = params.period;
}

}
