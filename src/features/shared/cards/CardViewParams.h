#pragma once

#include "client/records/CardRecords.h"
#include "orrery/base/Math.h"

#include <span>

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// What every view of a card shows.
struct CardViewParams {
    Ptr<DownloadPath> photoPath, tierPath;
    CardGrade tier = CardGrade::C;
    bool isRCard = false, useReflection = false;
    int maxLevel = 0, level = 0;
    bool isMaterialCard = false;
};

struct CardSmallViewParams : CardViewParams {
    bool isEquip = false, isMaterial = false, isNew = false, isLock = false, isStencil = false, isGray = false;
};

struct CardPointRewardViewParams : CardViewParams {
    bool isEquip = false, isMaterial = false, isNew = false, isStencil = false, isValid = false, interactable = true;
};

struct CardLargeViewParams : CardViewParams {
    Ptr<DownloadPath> closeUpPath;  // the photo for a whole screen
    std::string themeName, artistName;
    Ptr<DownloadPath> emblemPath, backgroundPath;
    std::vector<Ptr<DownloadPath>> backgroundAnimPathList;
    double backgroundAnimTime = 0;
    Vec2 emblemPosition, namePosition, themePosition;
};

struct CardStatInfoViewParams {
    bool isRCard = false;
    int score = 0, energy = 0, maxCardScore = 0, maxCardEnergy = 0;
    float scoreAmount = 0;  // of an R card: how far it is through its tier
    int scoreColor = 0;     // and which tier that is
};

struct CardThemeInfoViewParams {
    bool isEmpty = false;
    std::string empty;  // shown instead of all else
    int memberCount = 0;
    std::span<const int> themeValues;
    int themeLevel = 0;
    bool isRCard = false;
};

}
