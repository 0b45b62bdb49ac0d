#pragma once

#include "app/frame/web/WebviewKestRava.h"
#include "app/frame/web/WebviewObject.h"
#include "app/frame/web/WebviewView.h"

namespace kestrava {

/// The game's one web view: it builds the address, has the page shown in its frame, and hears what the page says.
class WebviewRoot : public Component {
public:
    Bound<WebviewView> wvView{this, "wvView"};
    Bound<WebviewObject> objectTemplate{this, "objectTemplate"};

    WebviewKestRava wvCustom;

    void Show(const std::string& address, Delegate<void()> onHide) { Open(address, true, std::move(onHide)); }
    void ShowWithoutURIEncoded(const std::string& address, Delegate<void()> onHide) {
        Open(address, false, std::move(onHide));
    }
    void ShowRetry();  // the last address again
    void Hide();
    void Back();
    bool IsShow() const { return bool(wvObject_); }
    bool CanGoBack() const { return wvView->CanGoBack(); }

    /// Styles the frame by the query, and gives the address that is to be loaded: without those pairs, and for one of
    /// the game's own pages with the player's login in place of "req=data". A key that comes twice throws.
    std::string LoadURI(const std::string& address, bool isDecoded);

    void CallFromJS(const std::string& message);
    void CallOnError(const std::string&) { wvView->CheckStateLoadingFail(); }

    void OnBuild() override;

private:
    void Open(const std::string& address, bool isDecoded, Delegate<void()> onHide);
    void CreateWebViewObject();
    void Obey(const std::vector<std::string>& commands);
    void OpenInBrowser();

    Ref<WebviewObject> wvObject_;
    std::string keepUri_;
    Delegate<void()> onHide_;
};

}
