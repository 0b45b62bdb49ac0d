#include "data/texts/LocalePopupControl.h"

#include "data/texts/LocaleControl.h"
#include "foundation/containers/Storage.h"
#include "world/schema/AppRows.h"

namespace kestrava {

namespace {

PerRun<std::optional<std::unordered_map<int, Ptr<LocalePopupControl::Data>>>> popups;

std::string TextAt(const std::vector<int>& codes, int index) {
    return index >= 0 && size_t(index) < codes.size() ? LocaleControl::GetString(codes[size_t(index)]) : "";
}

}

int LocalePopupControl::Data::Code() const { return model_->code32; }
std::string LocalePopupControl::Data::Icon() const { return LocaleControl::GetString(model_->icon); }
std::string LocalePopupControl::Data::Title() const { return LocaleControl::GetString(model_->title); }
std::string LocalePopupControl::Data::GetMessage(int index) const { return TextAt(model_->messages, index); }
std::string LocalePopupControl::Data::GetButton(int index) const { return TextAt(model_->buttons, index); }

void LocalePopupControl::Open() {
    popups.emplace();
    for (const Ptr<LocalePopupData>& row : Storage<int32_t, LocalePopupData>::Values())
        popups->emplace(row->code32, New<Data>(row));
}

void LocalePopupControl::Close() { popups.reset(); }
bool LocalePopupControl::IsOpened() { return popups.has_value(); }

Ptr<LocalePopupControl::Data> LocalePopupControl::Find(int code) {
    return popups && popups->contains(code) ? popups->at(code) : nullptr;
}

}
