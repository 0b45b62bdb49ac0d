#include "features/cards/CardPackYearControl.h"

#include "app/frame/LocaleControl.h"
#include "orrery/base/Format.h"

namespace kestrava {

std::string CardPackYearEntry::DisplayName() const { return LocaleControl::TryParseString(model->name); }

Ptr<DownloadPath> CardPackYearEntry::IconPath() const {
    if (model->iconExtra.empty()) return nullptr;
    return ExtraResourceControl::FindPath(TryParseNumber<int>(model->iconExtra.front()).value_or(0));
}

}
