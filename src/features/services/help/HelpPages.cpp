#include "features/services/help/HelpPages.h"

#include "data/DownloadPath.h"
#include "data/URLsControl.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/ScreenKeys.h"

namespace kestrava {

Task LoadHelpPages(HelpControl::Pages pages, Delegate<void(HelpControl::Pages)> loaded) {
    const double givesUpAt = Time::Unscaled() + 30;  // however many there are
    std::vector<Ptr<WWWFile::Result>> pictures;
    for (const HelpPage& page : pages)
        pictures.push_back(URLsControl::LoadFrom_File_or_Location(
            WWWFile::TYPE::Texture, page.path->FilePath(), page.path->Version(), page.path->Locations(),
            WWWFile::OPTION_AUTO_DELETE, WWWFile::ORDER::Foremost, {}));
    for (size_t index = 0; index < pages.size(); ++index) {
        const WWWFile::Data& picture = *pictures[index]->Value();
        while (!picture.IsDone && Time::Unscaled() <= givesUpAt) co_yield EndOfFrame();
        pages[index].texture = picture.Texture;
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
