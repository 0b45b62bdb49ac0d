#include "app/frame/web/WebviewView.h"

#include "foundation/OrreryExtension.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

#include <charconv>

namespace kestrava {

static const Register<WebviewView> webviewView{
    "WebviewView",
    {
        {"OnClickButtonBack", &WebviewView::OnClickButtonBack},
        {"OnClickButtonClose", &WebviewView::OnClickButtonClose},
        {"OnClickButtonBrowser", &WebviewView::OnClickButtonBrowser},
    },
};

Color WebviewView::HexToColor(std::string_view text) {
    const std::string_view digits = Strings::Trim(text);
    uint32_t rgba = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), rgba, 16);
    const bool isNumber = error == std::errc() && end == digits.end();
    if (!isNumber) Log::Warning(Format("wanted a colour in hexadecimal, found '{0}'", text));
    return Color::Of(OrreryExtension::ToColor32(isNumber ? rgba : 0));
}

void WebviewView::OnBuild() {
    const auto tint = [](const char* key, Graphic& part) { return Tint{key, part, part.color}; };
    tints_ = {tint("tic", *titleText), tint("bgc", *backgroundImage), tint("bc", *barImage),
              tint("pc", *progressImage)};
}

void WebviewView::Init() {
    backBtn->interactable = false;
    progressImage->fillAmount = 0;
}

void WebviewView::SetViewByQuery(Pairs& pairs) {
    titleText->text = pairs.value_or("tit");
    titleText->Object().SetActive(pairs.erase("tit") > 0);
    for (const Tint& tint : tints_) {
        tint.part->color = pairs.contains(tint.key) ? HexToColor(pairs.at(tint.key)) : tint.designed;
        pairs.erase(tint.key);
    }
}

bool WebviewView::CheckStateMessage(std::string_view message) {
    if (message == "ls") {
        loadState = LOAD::Start;
    } else if (message == "le" || message == "lecb") {
        loadState = LOAD::LoadEnd;
        backBtn->interactable = message == "lecb";
    } else if (message == "lf") {
        loadState = LOAD::Fail;
    } else {
        return false;
    }
    return true;
}

void WebviewView::OnUpdate() {
    constexpr float stepTime = 0.02f, mostAtOnce = 0.2f;
    for (unstepped_ += std::min(Time::Delta(), mostAtOnce); unstepped_ >= stepTime; unstepped_ -= stepTime)
        StepProgress();
}

// Nobody knows how long a page takes: the bar creeps to four fifths, and then runs to its end.
void WebviewView::StepProgress() {
    constexpr float loadFillAmountIngAdd = 0.005f, creepsTo = 0.8f;
    float& fill = progressImage->fillAmount.value;
    switch (loadState) {
    case LOAD::Start:
        fill = 0;
        loadState = LOAD::Loading;
        [[fallthrough]];
    case LOAD::Loading:
        if (fill < creepsTo) return void(fill += loadFillAmountIngAdd);
        [[fallthrough]];
    case LOAD::LoadEnd:
        loadFillAmountEndAdd_ = (1 - fill) * 0.2f;
        loadState = LOAD::Filling;
        [[fallthrough]];
    case LOAD::Filling:
        if (fill >= 0.999f) loadState = LOAD::FillEnd;
        else fill += loadFillAmountEndAdd_;
        return;
    case LOAD::FillEnd:
    case LOAD::Fail:
        fill = 0;
        loadState = LOAD::Idle;
        return;
    case LOAD::Idle: return;
    }
}

}
