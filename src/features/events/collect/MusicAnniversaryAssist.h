#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Explains why a song scores more these days. It always answers true.
class MusicAnniversaryAssist : public PopupAssist<MusicAnniversaryAssist, bool> {
public:
    static void Open(int16_t musicCode, Callback callback = {}) {
        Start(std::move(callback), &MusicAnniversaryAssist::Explain, musicCode);
    }

private:
    void Explain(int16_t musicCode);
    void OnPopupClosed() { Complete(true); }
};

/// An artist whose birthday is near.
class BirthdayItemView : public View {
public:
    struct Params {
        Ptr<DownloadPath> artistPath;
        std::string birthday, name, bonus, period;
    };

    Bound<RawImage> artist{this, "artist"};
    Bound<Text> birthday{this, "birthday"};
    Bound<Text> name{this, "name"};
    Bound<Text> bonus{this, "bonus"};
    Bound<Text> period{this, "period"};

    using View::Refresh;
    void Refresh(const Params& params);
};

/// The song's whole bonus above its two parts: the day of its release, and its artists' birthdays.
class MusicAnniversaryPopup : public Popup {
public:
    struct Release {
        std::string releaseDate, bonusText, bonusPeriod;
    };
    struct Params : Popup::Params {
        Ptr<DownloadPath> albumPath;
        std::string musicName;
        std::optional<Release> release;
        std::vector<BirthdayItemView::Params> birthdays;
    };

    Bound<RawImage> album{this, "album"};
    Bound<Text> musicName{this, "musicName"};
    Bound<GameObject> releaseView{this, "releaseView"};
    Bound<Text> releaseDate{this, "releaseDate"};
    Bound<Text> bonusText{this, "bonusText"};
    Bound<Text> bonusPeriod{this, "bonusPeriod"};
    Bound<GameObject> noRelease{this, "noRelease"};
    Bound<GameObject> noBirthday{this, "noBirthday"};
    Clones<BirthdayItemView> birthdays{this, "birthdays"};

protected:
    void OnBuildContents() override;
};

}
