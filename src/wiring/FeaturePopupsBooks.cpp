#include "app/view/ViewControl.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/GradeUpPopup.h"
#include "features/cardbook/GroupControl.h"
#include "features/cardbook/SelectMyCollectionPopup.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/LiveThemeTuning.h"

namespace kestrava {

namespace {

using GroupItems = std::vector<Ptr<CardBookControl::GroupItem>>;

void OpenBook(SCENE_TYPE scene) {
    LoadingIndicator::Active();
    SceneControl::SceneInstance()->SetStateOpenScene(scene);
}

GroupItems CollectGradeUps() {
    GroupItems risen = CardBookControl::MyInfo->Pages();
    std::erase_if(risen, [](const auto& page) { return !page->IsGradeup; });
    return risen;
}

}

void FeaturePopups::OpenCardBook() {
    CardBookControl::SharedInfo = CardBookControl::MyInfo;
    CardBookControl::SharedInfo->Sort();
    OpenBook(SCENE_TYPE::CardBook);
}

void FeaturePopups::OpenLiveThemeBook() { OpenBook(SCENE_TYPE::LiveThemeBook); }

void FeaturePopups::OpenCardBookGradeupPopup(Delegate<void()> callback, bool showGradeUp) {
    const GroupItems risen = CollectGradeUps();
    if (risen.empty()) return callback();
    const auto finish = [risen, callback] {
        for (const auto& item : risen) item->IsGradeup = false;
        callback();
    };

    auto params = PopupTexts{.icon = 180301001, .title = 180302001, .message = 180303001, .ok = 180304001}
                      .ToParams<GradeUpPopup::Params>();
    AssetControl::PathList emblems;
    for (const auto& item : risen) {
        params.items.push_back({item->Group->EmblemImagePath(), item->GetGrade(true)});
        AssetControl::AddPathSafe(emblems, item->Group->EmblemImagePath());
    }
    LoadingIndicator::Active();
    AssetControl::PreloadTexture(emblems, [params, finish, showGradeUp] {
        LoadingIndicator::Complete();
        if (showGradeUp)
            ViewControl::OpenPopup("Custom/Popup_CardBook_GradeUp", params, ViewControl::WhenClosed(finish));
        else finish();
    });
}

void FeaturePopups::OpenMyCollectionPopupOrCardBookScene(Delegate<void()> callback, Delegate<void()> openCallBack) {
    if (!LiveThemeTuning::IsLiveThemeOpen) {
        OpenCardBook();
        return callback();
    }
    auto params = PopupTexts{.icon = 31015015, .title = 31015012}.ToParams<SelectMyCollectionPopup::Params>();
    params.liveThemeBookText = LocaleControl::GetString(31015013);
    params.liveThemeBookNewMark = LiveThemeControl::IsNew;
    params.liveThemeBookCallback = [openCallBack] {
        OpenLiveThemeBook();
        openCallBack();
    };
    params.cardBookText = LocaleControl::GetString(31015005);
    params.cardBookNewMark = CardBookControl::IsCollectionNewMark || CardBookControl::IsGroupNewMark;
    params.cardBookCallback = [openCallBack] {
        OpenCardBook();
        openCallBack();
    };
    ViewControl::OpenPopup("Custom/Popup_MyCollection_Index", params,
                           [callback](const Ref<Popup>&, const Popup::Result& result) {
        if (result.isUserAction) callback();
    });
}

}
