#pragma once

#include "app/frame/Scene.h"
#include "features/services/HelpControl.h"

#include <vector>

namespace kestrava {

class HelpView;

/// Pages that explain the game, in tabs. It can be used once all of them have been tried.
class HelpScene : public based::Scene {
public:
    enum class STATE { Wait, WaitDone, Menu };

    static void ResetOpenPage(int tab, int page);  // for the next opening only

protected:
    void OnOpen() override;
    void OnClose() override;
    void OnBack() override;

private:
    struct Item {
        HelpControl::Pages Pages;
        std::string ButtonText;
        bool IsWait = true;
    };

    void SetStateWait();
    void WaitForPages();
    void SetStateMenu(int tab, int page);

    Ref<HelpView> view_;
    std::vector<Item> helpItemList_;  // by tab
    int selectedIndex_ = 0;
};

}
