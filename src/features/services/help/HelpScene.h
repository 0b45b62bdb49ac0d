#pragma once

#include "app/frame/Scene.h"

#include <vector>

namespace orrery {
class Texture;
}

namespace kestrava {

class HelpView;

/// Pages of pictures that explain the game, in tabs. It can be used once all of them have been tried.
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
        std::vector<Ptr<Texture>> Textures;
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
