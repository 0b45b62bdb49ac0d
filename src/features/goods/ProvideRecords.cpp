#include "features/goods/ProvideRecords.h"

#include "app/view/popups/StandardPopups.h"
#include "client/records/PlayerRecords.h"

namespace kestrava {

namespace {

template <class T>
Records<T> ReadContext(const ProvideData& data) {
    Records<T> list;
    if (!data.Context().IsArray()) return list;
    for (const Json& element : data.Context().Items()) {
        try {
            if (!element.IsNull()) list.push_back(New<T>(FromJson<T>(element)));
        } catch (const JsonError&) {
            Log::Caught("reading the reward " + data.ToString());
        }
    }
    return list;
}

}

Records<Card> ProvideData::ToCard() const { return ReadContext<Card>(*this); }
Records<ConsumableItemCount> ProvideData::ToConsumableItem() const { return ReadContext<ConsumableItemCount>(*this); }
Records<ProfileContext> ProvideData::ToProfile() const { return ReadContext<ProfileContext>(*this); }
Records<LiveThemeCardContext> ProvideData::ToLiveThemeCard() const { return ReadContext<LiveThemeCardContext>(*this); }
Records<SoundContext> ProvideData::ToSound() const { return ReadContext<SoundContext>(*this); }
Records<MyLobbyBgContext> ProvideData::ToMyLobbyBg() const { return ReadContext<MyLobbyBgContext>(*this); }
Records<ArtistPackContext> ProvideData::ToAritstPack() const { return ReadContext<ArtistPackContext>(*this); }

Records<PointRewardSelectContext> ProvideData::ToPointRewardSelect() const {
    return ReadContext<PointRewardSelectContext>(*this);
}

std::string ProvideData::ToString() const { return ToJson(*Account).ToString(Json::Style::Indented); }

ProvideParam ProvideParam::Of(const PopupTexts& texts, ProvideType type) {
    const Popup::Params params = texts.ToParams();
    return {type, params.icon, params.title, params.message, params.btnOkText};
}

}
