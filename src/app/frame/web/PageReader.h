#pragma once

#include "app/frame/web/WebPage.h"
#include "app/frame/web/WebviewObject.h"
#include "app/view/parts/Clones.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

/// Shows the words and links of a page in the game's own type. It runs no scripts and fetches no pictures.
class PageReader : public WebviewObject {
public:
    Bound<ScrollRect> scroller{this, "scroller"};
    List<Bound<GameObject>> patterns{this, "patterns"};  // by the kind of block
    Bound<GameObject> failure{this, "failure"};

    void LoadURL(const std::string& address) override;
    void Back() override;
    std::string Url() const override { return history_.empty() ? "" : history_.back(); }

    void Reload();

private:
    Task Fetch();
    void Show(const WebPage& page);
    void Follow(const std::string& link);

    std::vector<std::string> history_;
    std::vector<Ref<GameObject>> blocks_;
    Ref<RunningTask> fetching_;
};

}
