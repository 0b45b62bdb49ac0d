#pragma once

#include "app/view/parts/TimeLeft.h"
#include "features/shared/goods/StoreItem.h"
#include "orrery/canvas/graphics/Image.h"

namespace kestrava {

/// Diamonds. Where they have no price, the cell is a signpost to where they are earned.
class DiamondStoreItem : public StoreItem {
public:
    struct Param : StoreItem::Param {
        bool IsBuyable() const override { return !isSoldout; }

        bool isSoldout = false;
        bool isSignpost = false;
    };

protected:
    void OnRefresh() override;
};

/// A product that may be on sale for a time only.
class TimedStoreItem : public StoreItem {
public:
    struct Param : StoreItem::Param {
        bool isTimeLimit = false;
        DateTime endAt;
        Delegate<void()> timeEnd;
    };

    Bound<GameObject> objTimeLimit{this, "objTimeLimit"};
    Bound<TimeLeft> textTimeLimit{this, "textTimeLimit"};
    Optional<GameObject> headerTimeLimit{this, "headerTimeLimit"};
    Field<Vec2> labelRoom{this, "labelRoom"};  // from the picture's lower left corner

protected:
    void OnRefresh() override;
    /// Keeps the goods off the room for labels, where there are any.
    void MakeRoom(bool isLabelled);
};

/// A package: what is left of it, its bonus points, and whether the player has it all.
class RecommendStoreItem : public TimedStoreItem {
public:
    struct Param : TimedStoreItem::Param {
        bool IsBuyable() const override { return !isSoldout && !isAllHave; }

        int16_t ordexindex = 0;
        bool isSoldout = false, isAllHave = false;
        std::optional<std::string> remainDays;  // of a membership that runs
        bool pointState = false;
        std::string pointRewardValue;
        Color32 pointRewardColor;
    };

    Bound<GameObject> objSoldOut{this, "objSoldOut"};
    Bound<GameObject> objCompleted{this, "objCompleted"};
    Bound<GameObject> pointRewardObj{this, "pointRewardObj"};
    Bound<Image> pointRewardCircle{this, "pointRewardCircle"};
    Bound<Text> pointValue{this, "pointValue"};

protected:
    void OnRefresh() override;
};

/// A ticket or a helper: how many the player has, to buy one more, or to use one.
class SpecialStoreItem : public TimedStoreItem {
public:
    struct Param : TimedStoreItem::Param {
        bool IsBuyable() const override { return !largeButton; }

        PaymentCategory category{};
        bool isInventory = false;  // it shows `ownedCount`
        int64_t ownedCount = 0;
        bool isUse = false;
        std::string usedCount;     // how many one use takes, where that is more than one
        bool largeButton = false;  // a tile that only heads the tickets of its kind
        std::string largeTitle;
    };

    Bound<GameObject> countBackground{this, "countBackground"};
    Bound<Text> countNumber{this, "countNumber"};
    Bound<GameObject> btnUse{this, "btnUse"};
    Bound<GameObject> secondPrice{this, "secondPrice"};
    Bound<Image> costImage_2{this, "costImage_2"};
    Bound<Text> secondPriceText{this, "secondPriceText"};

protected:
    void OnRefresh() override;

private:
    void ShowSecondPrice(const Payments& payments);
};

/// A pack of cards, for a price or as a free bonus that comes again after some hours.
class CardPackStoreItem : public StoreItem {
public:
    struct Param : StoreItem::Param {
        Ptr<DownloadPath> iconPath;
        bool isReflection = false;
        Ptr<DownloadPath> previewPath;  // of a year's pack
        bool isAD = false;
        std::string OpenText;  // while the bonus can be had
        DateTime nextOpenTime;
        Delegate<void()> timeEnd;
    };

    Bound<RawImage> cardPack{this, "cardPack"};
    Bound<GameObject> reflection{this, "reflection"};
    Bound<RawImage> previewIcon{this, "previewIcon"};
    Bound<TimeLeft> remainTime{this, "remainTime"};

protected:
    void OnRefresh() override;

private:
    void ShowBonus();
};

/// More room for cards: how much there is, and how much there can be.
class InvenExpandStoreItem : public StoreItem {
public:
    struct Param : StoreItem::Param {
        bool IsBuyable() const override { return !isPriceMax; }

        bool isPriceMax = false;
        std::string currentQuantity;
        int cardCount = 0, room = 0, increasedQuantity = 0, mostRoom = 0;
    };

    Bound<Text> currentQuantity{this, "currentQuantity"};
    Bound<Text> room{this, "room"};
    Bound<Text> increasedQuantity{this, "increasedQuantity"};
    List<Bound<GameObject>> growth{this, "growth"};  // what leads from the one to the other
    Bound<Text> cardCount{this, "cardCount"};
    Bound<Image> cardGauge{this, "cardGauge"};
    Bound<Image> roomGauge{this, "roomGauge"};

protected:
    void OnRefresh() override;
};

}
