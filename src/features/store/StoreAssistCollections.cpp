#include "features/store/StoreAssist.h"

#include "app/view/popups/InstallAssist.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/UserControl.h"
#include "features/shared/goods/ArtistPackView.h"
#include "features/store/ArtistPackAssist.h"
#include "features/store/StoreDetailPopup.h"
#include "features/store/StoreFilterView.h"
#include "features/store/StoreMusic.h"
#include "features/store/StorePopup.h"
#include "features/store/backdrops/MyLobbyStoreDetailPopup.h"
#include "foundation/BusKeys.h"
#include "native/MiniAudioCS.h"
#include "native/SystemControl.h"

namespace kestrava {

namespace {

using HaveSort = MyLobbyControl::HaveSortType;
using GroupSort = MyLobbyControl::GroupSortType;

PerRun<int16_t> bgStoreCurrentCode;  // the menu that the filters narrow down

}

void StoreAssist::DisplayTapSortSetting(int16_t menuCode) {
    bgStoreCurrentCode = menuCode;
    MyLobbyControl::SortSetting(menuCode, HaveSort::NONE, GroupSort::NONE);
}

void StoreAssist::DisplayHaveSortSetting(int ownership) {
    const HaveSort have = ownership == 1 ? HaveSort::HAVE : ownership == 2 ? HaveSort::NOTHAVE : HaveSort::ALL;
    MyLobbyControl::SortSetting(bgStoreCurrentCode, have, GroupSort::NONE);
}

void StoreAssist::DisplayGroupSortSetting() {
    MyLobbyAssist::DisplayGroupSortSetting(
        nullptr, StepAside(), Answer([this](int16_t groupCode) { storePopup_->topStoreView->ShowGroup(groupCode); }));
}

void StoreAssist::OnClickBGStoreItem(int storeCode) {
    MyLobbyStoreDetailPopup::Open(int16_t(storeCode), [back = StepAside()](bool) { back(); });
}

void StoreAssist::OStoreBuyPopup(Delegate<void(bool)> hideCallBack, Delegate<void(bool)> callBack,
                                 const Ref<Popup>& detailPopup, int16_t storeCode) {
    Delegate<void(PaymentCash::TYPE)> onShortage;
    if (IsViewingStore())
        onShortage = [callBack, store = Instance()->storePopup_](PaymentCash::TYPE lacking) {
            const bool isSold = store && lacking != PaymentCash::TYPE::TolvanCoin;
            callBack(!isSold);
            if (isSold) store->SetState(lacking == PaymentCash::TYPE::Diamond ? TYPE::Diamond : TYPE::RhythmPoint);
        };
    MyLobbyAssist::MyLobbyStoreBuyPopup(std::move(hideCallBack), callBack, detailPopup, storeCode, onShortage);
}

void StoreAssist::OnClickArtistPackGroup() {
    std::vector<int16_t> groups;
    for (const auto& [code, row] : ArtistStoreDataControl::Map())
        if (std::ranges::count(groups, row->Group()) == 0) groups.push_back(row->Group());
    const auto chosen = [this, back = StepAside()](bool isChanged, int groupCode) {
        if (isChanged) storePopup_->artistPackView->selectGroupCode = int16_t(groupCode);
        if (isChanged) storePopup_->artistPackTopView->ShowGroup(groupCode);
        back();
    };
    ChangeGroupAssist::Open(true, storePopup_->artistPackView->selectGroupCode, groups, Answer(chosen));
}

void StoreAssist::OnClickArtistPackCell(int16_t code) { ArtistPackAssist::OnItemBuyPopup(code, storePopup_); }

void StoreAssist::OnClickArtistPackEquip(int16_t code) {
    const Ptr<ArtistStoreEntry> row = ArtistStoreDataControl::FindData(code);
    if (!row) return;
    const int16_t packCode = row->ArtistPackID();
    if (UserControl::ArtistPackCode() == packCode) return ProcessEquipArtistPack(packCode, false);
    Hide(storePopup_);
    InstallArtistPackAssist::Open(packCode, Answer([this, packCode](bool isInstalled) {
        if (isInstalled) ProcessEquipArtistPack(packCode, true);
    }));
}

void StoreAssist::ProcessEquipArtistPack(int16_t packCode, bool isEquip) {
    ShowLoading();
    ArtistPackDataControl::EquipArtistPack(packCode, isEquip, false, Answer([this, packCode](bool isSucceed) {
        const Ptr<ArtistPackEntry> pack = isSucceed ? ArtistPackDataControl::Find(packCode) : nullptr;
        if (!pack) return;
        if (pack->SignatureUse())
            for (const std::string_view key :
                 {BusKey::AutographLobbyRefresh, BusKey::AutographSelectMusicRefresh, BusKey::AutographResultRefresh})
                MainBus::Notify(key);
        storePopup_->ArtistPackRefresh_OnlyScroll();
    }));
}

void StoreAssist::OnClickArtistPackDetail(int16_t code, ArtistPackPlace opener) {
    const Ptr<ArtistStoreEntry> row = ArtistStoreDataControl::FindData(code);
    if (!row) return;
    auto params = StoreDetailPopup::ParamsOf(LocaleControl::GetString(row->Description()), row->DescriptionImagePath());
    const Ptr<ArtistPackEntry> pack = ArtistPackDataControl::Find(row->ArtistPackID());
    if (pack && !pack->VoiceResourcePrePathList().empty())
        params.voicePreviewText = LocaleControl::GetString(181500005);
    params.previewListen = Answer([this, packCode = row->ArtistPackID()] { OnPreviewListen(packCode); });
    params.recycle = false;
    ShowLoading();
    AssetControl::PreloadTexture({params.imagePath}, Answer([this, params, opener] {
        // From the question before buying, the store is hidden already, and stays so.
        if (opener == ArtistPackPlace::StorePopup) HideUntilShown(storePopup_);
        const auto closed = Answer([this] { Show(storePopup_); });
        const Ref<Popup> popup = Own(ViewControl::OpenPopup("Custom/Popup_Store_Detail", params, closed));
        detailPopup_ = dynamic_cast<StoreDetailPopup*>(popup.Get());
    }));
}

void StoreAssist::OnPreviewListen(int16_t packCode) {
    const Ptr<DownloadPath> clip = ArtistPackDataControl::Find(packCode)->VoiceResourcePrePathList().front();
    const int playId =
        MiniAudioCS::OpenAndPlayOneshotStreaming(DownloadPath::GetFileInstalledUri(clip, true), 1, 0.5f, 0);
    detailPopup_->previewBtn.SetInteractable(false);
    const auto isOver = [popup = detailPopup_] { return !popup || !popup->IsOpened() || SystemControl::IsPaused(); };
    StoreMusic::PlayOver(playId, isOver, [popup = detailPopup_] {
        if (popup) popup->previewBtn.SetInteractable(true);
    });
}

}
