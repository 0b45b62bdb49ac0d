#include "app/frame/web/PageReader.h"

#include "app/frame/web/WebAddress.h"
#include "data/texts/LocaleControl.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Platform.h"
#include "orrery/web/WebRequest.h"

namespace kestrava {

static const Register<PageReader> pageReader{"PageReader", {{"Reload", &PageReader::Reload}}};

static WebRequest RequestPage(const std::string& address) {
    const Language language = LocaleControl::TextLanguage();
    const char* const tag = language == Language::zhTW ? "zh-TW" : language == Language::jaJP ? "ja" : "en";
    return WebRequest({.url = address, .headers = {{"Accept-Language", tag}}, .timeout = 20, .sizeLimit = 1 << 20});
}

void PageReader::LoadURL(const std::string& address) {
    history_.push_back(address);
    Reload();
}

void PageReader::Back() {
    if (history_.size() < 2) return;
    history_.pop_back();
    Reload();
}

void PageReader::Reload() {
    if (fetching_) fetching_->Cancel();
    fetching_ = AddTask(this, Fetch());
}

Task PageReader::Fetch() {
    Show({});
    failure->SetActive(false);
    onMessage("ls");
    const WebRequest request = RequestPage(Url());
    while (!request.IsDone()) co_yield NextFrame();
    if (!request.Url().empty()) history_.back() = request.Url();  // it may have been sent on

    onMessage(history_.size() > 1 ? "lecb" : "le");  // there is a way back from a page that has failed too
    failure->SetActive(!request.IsSucceeded());
    if (request.IsSucceeded()) Show(WebPage::Parse(request.Body()));
    else onMessage("lf");
}

void PageReader::Show(const WebPage& page) {
    for (const Ref<GameObject>& block : std::exchange(blocks_, {})) Destroy(block);
    for (const WebPage::Block& block : page.blocks) {
        GameObject& shown = patterns.at(size_t(block.kind))->Copy(scroller->Content().Object());
        shown.GetBelow<Text>()->text = block.text;
        shown.GetBelow<Text>()->rich = false;
        if (const Ref<Button> button = shown.GetBelow<Button>())
            button->Clicked.Add({this, [this, link = block.link] { Follow(link); }});
        blocks_.push_back(shown);
    }
    scroller->SetOffset({});
}

// What a link of the game opens would lie behind the page.
void PageReader::Follow(const std::string& link) {
    const std::string address = WebAddress(Url()).Resolve(link);
    const WebAddress target(address);
    if (target.IsWeb()) LoadURL(address);
    else if (target.scheme == "mailto") Platform::OpenUrl(address);
    else if (target.scheme == "kv") onCommands({address, "wv://hide"});
    else onCommands({address});
}

}
