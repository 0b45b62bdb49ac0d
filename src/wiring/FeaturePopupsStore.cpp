#include "app/view/ViewControl.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardPackYearControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/lobby/MessageAssist.h"
#include "features/player/MembershipPopup.h"
#include "features/player/UserControl.h"
#include "features/shared/goods/RewardPopup.h"
#include "features/shared/goods/StoreBuyPopup.h"
#include "features/store/StorePopup.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int membershipBought = 19;  // in the table of popups

void AnnounceMembership(const Ref<StorePopup>& store, int product) {
    RecommendStoreControl::UpdateDisplayList();
    if (store) store->SetCurrentItems();
    UserControl::SetLastTimeMembership(product, TimeControl::CurrentTime().Ticks());
    MainBus::Notify(BusKey::UserMembership);
}

}

Ref<Popup> FeaturePopups::OpenStoreBuyPopup(StoreBuyPopup::Params params, const ExtraParams& extraParams,
                                            Popup::OnResultCallback callback) {
    extraParams(params);
    return StoreBuyPopup::Open(params, callback);
}

Ref<Popup> FeaturePopups::OpenStoreBuyPopup(StoreBuyPopup::TYPE type, Ptr<DownloadPath> productPath,
                                            Ptr<DownloadPath> iconPath, int16_t paymentIcon,
                                            std::optional<int> productName, const ExtraParams& extraParams,
                                            Popup::OnResultCallback callback) {
    StoreBuyParams params = StoreBuyPopup::ParamsOf(type);
    params.productPath = std::move(productPath);
    params.iconPath = std::move(iconPath);
    params.paymentIcon = paymentIcon;
    params.name = productName;
    return OpenStoreBuyPopup(std::move(params), extraParams, std::move(callback));
}

void FeaturePopups::PlayPurchaseDonePopup(const ProvideControl::Rewards& provideList, Delegate<void(bool)> callback,
                                          bool isCard, bool isStore, bool gradeUp, StoreBuyPopup::TYPE storeType) {
    if (!provideList) return callback(false);
    ProvideControl::Clear();
    ProvideControl::AddRewards(*provideList, "", int(storeType));
    constexpr PopupTexts cards{.icon = 120101001, .title = 120102001, .ok = 120104001},
        goods{.icon = 60201001, .title = 60202001, .ok = 60204001};
    auto param = isCard ? ProvideParam::Of(cards, ProvideType::Card) : ProvideParam::Of(goods);
    param.isStore = isStore;
    param.gradeUp = gradeUp;
    if (isCard) {  // a pack may be one of material cards
        ProvideControl::AddParams(param);
        param.type = ProvideType::MaterialCard;
    }
    ProvideControl::Open(param, std::move(callback));
}

Ref<Popup> FeaturePopups::OpenMembershipPopup(Delegate<void()> callback) {
    return MembershipPopup::OpenCurrent(std::move(callback));
}

void FeaturePopups::OpenMembershipCompletePopup(const Ref<StorePopup>& store, int product,
                                                Delegate<void(bool)> callback) {
    StoreControl::GetMembership([store, product, callback](int code) {
        const Ptr<CardPackYearEntry> pack = code == ResponseCode::OK ? CardPackYearControl::Find(product) : nullptr;
        if (!pack) return callback(true);
        const auto params = ViewControl::MakeSimplePopupParam(membershipBought, pack->DisplayName());
        if (!params) return callback(true);
        ViewControl::OpenNoticePopup(*params, [store, product, callback](bool isOk) {
            if (isOk) MessageAssist::Open([callback](bool) { callback(true); });
            else callback(true);
            AnnounceMembership(store, product);
        });
    });
}

void FeaturePopups::StarPassTierBuyReward(std::string current, const std::string& upCount, Delegate<void()> callback) {
    auto params = PopupTexts{.icon = 181450021, .title = 181450022, .ok = 181450024}.ToParams<RewardPopup::Params>();
    params.type = RewardPopup::TYPE::StarPass_Tier;
    params.starPassCurrentTier = std::move(current);
    params.starPassUpCountTier = FormatOrLog(LocaleControl::GetString(181450023), upCount);
    RewardPopup::Open(params, ViewControl::WhenClosed(std::move(callback)));
}

}
