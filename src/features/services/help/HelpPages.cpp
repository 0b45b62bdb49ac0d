#include "features/services/help/HelpPages.h"

#include "data/DownloadPath.h"
#include "data/URLsControl.h"
#include "orrery/canvas/ScreenKeys.h"

namespace kestrava {

Task LoadHelpPages(HelpControl::Pages pages, Delegate<void(HelpControl::Pages)> loaded) {
    for (HelpPage& page : pages) {
        const auto answer = New<std::optional<Ptr<Texture>>>();
        URLsControl::LoadFrom_File_or_Location(
            WWWFile::TYPE::Texture, page.path->FilePath(), page.path->Version(), page.path->Locations(),
            WWWFile::OPTION_AUTO_DELETE, WWWFile::ORDER::Foremost,
            [answer](const Ptr<WWWFile::Result>& result) { *answer = result->Value()->Texture; });
        while (!answer->has_value()) co_yield EndOfFrame();
        page.texture = **answer;
    }
    std::erase_if(pages, [](const HelpPage& page) { return !page.texture; });
    loaded(std::move(pages));
}

void TurnByArrows(ScreenKeys& keys, Delegate<void(int)> turn) {
    keys.OnKey = [turn](const KeyEvent& event) {
        if (event.key != Key::Left && event.key != Key::Right) return false;
        turn(event.key == Key::Right ? 1 : -1);
        return true;
    };
}

}
