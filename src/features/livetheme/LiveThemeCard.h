#pragma once

#include "features/cardbook/ArtistControl.h"

namespace kestrava {

/// The pictures of a live theme's card.
struct LiveThemeCardEntry {
    Ptr<DownloadPath> LiveThemeImageSmall, LiveThemeImageLarge, EmptyImageSmall, EmptyImageLarge, RemoveBGImageLarge;
    Ptr<DownloadPath> LiveThemeSignSmallImage, LiveThemeSignLargeImage;  // absent without a signature
    Ptr<DownloadPath> BackgroundVideoPath;                               // absent when its theme has none
    Ptr<ArtistEntry> ArtistData;
};

/// Such a card as the player has it, or has it not.
struct ThemeCardItem {
    Ptr<LiveThemeCardEntry> LiveThemeCard;
    bool isHave = false, isNew = false;
};

struct LiveThemeCardViewParams {
    Ptr<DownloadPath> photoPath, signaturePath;
    bool isFrame = false, isLarge = false;
};

struct LiveThemeCardSmallViewParams : LiveThemeCardViewParams {
    bool isNew = false;
};

struct LiveThemeCardLargeViewParams : LiveThemeCardViewParams {
    Ptr<DownloadPath> artistPath;
    std::string backgroundViedeoPath;
};

}
