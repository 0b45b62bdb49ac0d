#include "features/player/SpecialUserControl.h"

#include "data/ExtraResourceControl.h"
#include "features/player/UserControl.h"

namespace kestrava {

Ptr<DownloadPath> SpecialUserEntry::ImageURL() const {
    Ptr<DownloadPath> path = ExtraResourceControl::FindPath(model->imageCode);
    if (!path) Log::Error("SpecialUser ImageCode Check > " + std::to_string(model->imageCode));
    return path;
}

NickNameParams SpecialUserControl::GetNickNameParam() {
    return GetNickNameParam(UserControl::Nickname(), UserControl::MySpecialUserType());
}

NickNameParams SpecialUserControl::GetNickNameParam(std::string nickName, int specialUserCode) {
    NickNameParams params{.nickName = std::move(nickName), .specialUserType = specialUserCode};
    if (specialUserCode == 0) return params;
    if (const Ptr<Data> data = Find(specialUserCode)) {
        params.nickNameColor = data->NicknameColor();
        params.iconPath = data->ImageURL();
        params.effectCode = data->EffectCode();
    } else {
        Log::Error("assetData 데이터가 없습니다. 확인해주세요.");
    }
    return params;
}

}
