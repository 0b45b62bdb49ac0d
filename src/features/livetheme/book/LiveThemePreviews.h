#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/PopupAssist.h"
#include "features/livetheme/LiveThemeCard.h"
#include "features/shared/cards/CardViewParams.h"

namespace kestrava {

/// A group's deck as it looks with its live cards. Its layout is "Custom/Popup_LiveTheme_PreviewMyCards".
class LiveThemePreviewCardPopup : public Popup {
public:
    struct Seat {
        CardSmallViewParams cardParam;
        std::optional<LiveThemeCardSmallViewParams> liveThemeCardParam;  // in its place
    };
    struct Params : Popup::Params {
        std::vector<Seat> seats;
        std::vector<std::string> summary;  // the positions that the group has
    };

    Bound<RawImage> scenery{this, "scenery"};
    Clones<> cards{this, "cards"};
    Clones<Text> summary{this, "summary"};
    Field<Vec2> cardInterval{this, "cardInterval", {85, -116}};
    Field<Vec2> summaryInterval{this, "summaryInterval", {95, 0}};

    /// Up to six stand in one row, more in two.
    static Vec2 PlaceOf(int seat, int memberCount, bool hasSummary, Vec2 interval);

protected:
    void OnBuildContents() override;
};

/// The picture that a live card puts behind its group's songs. Its layout is "Custom/Popup_LiveTheme_MusicPlayBG".
class LiveThemeBackgroundPopup : public Popup {
public:
    Bound<RawImage> background{this, "background"};

protected:
    void OnBuildContents() override;  // shows `imagePath`
};

// These two show those popups for the card that is selected in the book.
class LiveThemePreviewCardAssist : public PopupAssist<LiveThemePreviewCardAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &LiveThemePreviewCardAssist::Prepare); }

private:
    void Prepare();
    void ShowDeck() {
        OpenPopup("Custom/Popup_LiveTheme_PreviewMyCards", params_, &LiveThemePreviewCardAssist::Finish);
    }
    void Finish() { Complete(); }

    LiveThemePreviewCardPopup::Params params_;
};

class LiveThemeBackgroundAssist : public PopupAssist<LiveThemeBackgroundAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &LiveThemeBackgroundAssist::Prepare); }

private:
    void Prepare();
    void ShowPicture() { OpenPopup("Custom/Popup_LiveTheme_MusicPlayBG", params_, &LiveThemeBackgroundAssist::Finish); }
    void Finish() { Complete(); }

    Popup::Params params_;
};

}
