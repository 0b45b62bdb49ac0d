#include "features/cardbook/CardBookControl.h"

#include "client/commands/Cards.h"
#include "features/cardbook/GroupControl.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

void CardBookControl::GetList(bool isMe, int64_t targetUserObjectID, Delegate<void(int, Ptr<Info>)> callback) {
    if (targetUserObjectID == -1) return callback(ResponseCode::OK, nullptr);
    CardBook::getList([isMe, callback](const NetworkHandler& handle, Ptr<CardBookInfo> reply) {
        if (!handle.isSucceed()) return callback(handle.code(), nullptr);
        if (!reply) reply = New<CardBookInfo>();
        const auto book = New<Info>(isMe, reply->cardList);
        if (isMe) {
            Open(book);
            CollectionAchievementDataControl::SetAchievement(reply->cardRewardCode, reply->themeRewardCode, 0);
        }
        RefreshGroupThemePoint(*book, reply->themePointList);
        CheckCollectionNewMark();
        callback(ResponseCode::OK, book);
    }, targetUserObjectID);
}

void CardBookControl::Open(Ptr<Info> book) {
    Close();
    IsOpened = true;
    MyInfo = std::move(book);
    CheckCardGroupNewMark();
    LoadFavoriteList();
}

void CardBookControl::Close() {
    IsOpened = IsCollectionNewMark = IsGroupNewMark = false;
    MyInfo = New<Info>();
    OthersInfo = SharedInfo = nullptr;
    SeverLoad_Last_MyFavoriteGroupList.reset();
}

void CardBookControl::Clear() {
    for (const auto& page : MyInfo->Pages()) {
        page->SetGrade(CardGrade::EMPTY, true);
        for (const auto& slot : page->Slots()) slot->SetNewMark(false, true);
    }
    Preferences::Save();
}

Ptr<CardBookPage> CardBookControl::GetMajorGroupItem(const GroupItem::List& pages, int groupCode) {
    for (const auto& page : pages)
        if (page->Group->Code() == groupCode || page->FindSubGroupItem(groupCode)) return page;
    return nullptr;
}

Ptr<CardBookPage> CardBookControl::GetGroupItem(const GroupItem::List& pages, int groupCode) {
    const auto page = GetMajorGroupItem(pages, groupCode);
    return page && page->IsSubGroup() ? page->FindSubGroupItem(groupCode) : page;
}

void CardBookControl::RefreshGroupThemePoint(const Info& book, const Records<CardBookThemePointData>& points) {
    for (const auto& point : points) {
        const auto page = point ? GetGroupItem(book.GroupList, point->groupID) : nullptr;
        if (const auto theme = page ? page->FindTheme(point->themeID) : nullptr)
            theme->themeGradePoint = point->themePoint;
    }
}

void CardBookControl::CheckCardGroupNewMark() {
    IsGroupNewMark = std::ranges::any_of(MyInfo->Pages(), &GroupItem::IsNew);
}

}
