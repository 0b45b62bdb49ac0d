#include "features/services/help/HelpPages.h"

#include "data/DownloadPath.h"
#include "data/URLsControl.h"
#include "orrery/canvas/ScreenKeys.h"

namespace kestrava {

Task LoadHelpPages(HelpControl::Pages pages, Delegate<void(std::vector<Ptr<Texture>>)> loaded) {
    std::vector<Ptr<Texture>> textures;
    for (const Ptr<DownloadPath>& page : pages) {
        const auto answer = New<std::optional<Ptr<Texture>>>();
        URLsControl::LoadFrom_File_or_Location(
            WWWFile::TYPE::Texture, page->FilePath(), page->Version(), page->Locations(), WWWFile::OPTION_AUTO_DELETE,
            WWWFile::ORDER::Foremost,
            [answer](const Ptr<WWWFile::Result>& result) { *answer = result->Value()->Texture; });
        while (!answer->has_value()) co_yield EndOfFrame();
        if (**answer) textures.push_back(**answer);
    }
    loaded(std::move(textures));
}

void TurnByArrows(ScreenKeys& keys, Delegate<void(int)> turn) {
    keys.OnKey = [turn](const KeyEvent& event) {
        if (event.key != Key::Left && event.key != Key::Right) return false;
        turn(event.key == Key::Right ? 1 : -1);
        return true;
    };
}

}
