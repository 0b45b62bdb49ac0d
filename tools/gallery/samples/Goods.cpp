#include "app/view/ViewControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/shared/goods/RewardPopup.h"
#include "features/store/PointRewardItemView.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

constexpr PopupTexts giftTexts{.icon = 70601001, .title = 70602001, .message = 15, .ok = 70604001};

void ShowGrant(Easel& easel, const char* records, ProvideParam param) {
    ProvideControl::Clear();
    const auto goods = FromJson<Rewards>(Json::Parse(records));
    for (const auto& record : goods) ProvideControl::AddReward(record, record->tag);
    for (const char* bonus : {"burningTime", "combackBonus", "leagueBonus"})
        ProvideControl::AddResultRhythmPoint(bonus, "all");
    ProvideControl::Open(param, {});
    easel.pilot.WaitFor("Popup_Reward");
    easel.pilot.Advance(0.4f);
}

auto Granting(const char* records, bool isStore = false) {
    return [=](Easel& easel) {
        auto param = ProvideParam::Of(giftTexts);
        param.isStore = isStore;
        ShowGrant(easel, records, param);
    };
}

void ShowAllBonuses(Easel& easel) {
    ADControl::SetData({New<ADInfo>(ADInfo{int16_t(ADType::Reward), true})});
    auto param = ProvideParam::Of(giftTexts, ProvideType::Rhythm);
    param.showAd = true;
    ShowGrant(easel, R"([{"item":10,"quantity":1250}, {"tag":"burningTime","item":10,"quantity":1250},
        {"tag":"combackBonus","item":10,"quantity":2500}, {"tag":"leagueBonus","item":10,"quantity":12500}])",
              param);
}

void ShowArtistPackGrant(Easel& easel) {
    auto param = ProvideParam::Of(giftTexts);
    param.isStore = true;
    param.message = LocaleControl::GetString(610701402) + "/" + param.message;
    ShowGrant(easel, R"([{"item":83,"quantity":1,"context":[{"artistPackCode":1402}]}])", param);
}

void ShowCountdown(Easel&) {
    ADControl::SetData(
        {New<ADInfo>(ADInfo{int16_t(ADType::Lobby), true, TimeControl::CurrentTimeMs() - 9'000'000, 4})});
    AdTimeAssist::Open(ADType::Lobby, {});
}

void ShowFreePack(Easel&) {
    ADControl::SetData({New<ADInfo>(ADInfo{int16_t(ADType::PremiumCardPack), true, 0, 24})});
    ADAssist::Open(ADType::PremiumCardPack, 0, {});
}

void ShowOfferOfMore(Easel& easel) {
    ADControl::SetData({New<ADInfo>(ADInfo{int16_t(ADType::Offerwall), true})});
    const auto goods = FromJson<Rewards>(Json::Parse(R"([{"tag":"adminReward","item":9,"quantity":3}])"));
    ProvideControl::Grant(goods, ProvideParam::Of(giftTexts), {}, "adminReward");
    easel.pilot.WaitFor("Popup_Reward/More");
    easel.pilot.Advance(0.4f);
}

auto Gauges(size_t count) {
    return [count](Easel& easel) {
        PointRewardControl::CurrentPoint = {{1, 40}, {2, 499}};
        PointRewardControl::UpdateDisplayList(101);
        PointRewardControl::DisplayList_CurrentMenu.resize(count);
        auto& panel = easel.OpenCentred<PointRewardItemView>("Widgets/PointRewardItemView", 128);
        panel.SetParam(PointRewardControl::PointRewardGagueParamsSetting(101));
        panel.Refresh();
    };
}

const Sample goodsSamples[] = {
    {"Custom/Popup_Reward", Granting(R"([{"item":9,"quantity":120}])")},
    {"Custom/Popup_Reward#most points", Granting(R"([{"item":10,"quantity":999999999}])")},
    {"Custom/Popup_Reward#all bonuses", ShowAllBonuses},
    {"Custom/Popup_Reward#more diamonds", ShowOfferOfMore},
    {"Custom/Popup_Reward#theme changer", Granting(R"([{"item":14,"quantity":3}])", true)},
    {"Custom/Popup_Reward#ticket", Granting(R"([{"item":16,"quantity":1,"context":[{"code":1}]}])", true)},
    {"Custom/Popup_Reward#jump-up ticket", Granting(R"([{"item":25,"quantity":2}])")},
    {"Custom/Popup_Reward#material",
     Granting(R"([{"item":15,"quantity":5,"context":[{"objectID":9001,"cardID":102,"level":1}]}])")},
    {"Custom/Popup_Reward#unlock",
     [](Easel& easel) {
    ShowGrant(easel, R"([{"item":9,"quantity":1}])", ProvideParam::Of(giftTexts, ProvideType::Unlock));
}},
    {"Custom/Popup_Reward#profiles",
     Granting(R"([{"item":27,"quantity":7,"context":[{"profileCode":11011},{"profileCode":11012},
        {"profileCode":11021},{"profileCode":12011},{"profileCode":13011},{"profileCode":14011},{"profileCode":15011}]}])")},
    {"Custom/Popup_Reward#sounds",
     Granting(
         R"([{"item":59,"quantity":5,"context":[{"code":111},{"code":122},{"code":132},{"code":141},{"code":153}]}])")},
    {"Custom/Popup_Reward#live photo", Granting(R"([{"item":58,"quantity":1,"context":[{"code":153}]}])")},
    {"Custom/Popup_Reward#backdrop", Granting(R"([{"item":56,"quantity":1,"context":[{"bgCode":152}]}])")},
    {"Custom/Popup_Reward#pass points", Granting(R"([{"item":60,"quantity":1}])")},
    {"Custom/Popup_Reward#pass tier", [](Easel&) { ViewControl::StarPassTierBuyReward("30", "30", {}); }},
    {"Custom/Popup_Reward#artist pack", ShowArtistPackGrant},
    {"Custom/Popup_Reward#package",
     Granting(R"([{"item":91,"quantity":2,"context":[{"artistPackCode":1101},{"artistPackCode":1402}]}])")},
    {"Custom/Popup_AdTime", ShowCountdown},
    {"Custom/Popup_Video_1Btn", ShowFreePack},
    {"Widgets/PointRewardItemView", Gauges(2)},
    {"Widgets/PointRewardItemView#one", Gauges(1)},
};

}

}
