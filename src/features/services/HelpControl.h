#pragma once

#include "foundation/Prelude.h"
#include "world/schema/Enumerations.h"

#include <map>
#include <vector>

namespace Ext {
class DownloadPath;
}

namespace orrery {
class Texture;
}

namespace kestrava {

class AssetPath;

/// A picture, and the words beside it. Without a heading the picture is all.
struct HelpPage {
    Ptr<DownloadPath> path;
    std::string heading, text;
    Ptr<Texture> texture;  // once it has been loaded
};

/// The pages that explain the game: a set for each tab of the help, and one for the first visit to each screen.
/// The addresses of their pictures are texts, so that a language can have its own.
class HelpControl {
public:
    enum class STATE {
        League,
        Music,
        Card,
        CardBook,
        Message,
        Store,
        Etc,
        Probability,
        RozaVoraru,
        StarMusic,
        LiveTheme,
        Store_LobbyBG
    };
    using Pages = std::vector<HelpPage>;

    /// The texts from `firstCode` on, up to the first that is empty, are the pictures.
    struct Data {
        Data(int firstCode, const AssetPath& folder);

        const Pages& PagesIn(Language language) const;

        Pages KoreanPathList, JapanesePathList, EnglishPathList;  // the first is read in Chinese
        int ButtonLocaleCode = 0;
    };

    static inline PerRun<bool> IsEnableHelp{true};  // the game's configuration replaces it
    static inline PerRun<std::map<STATE, Ptr<Data>>> ImageMap, FullImageMap;
    static inline PerRun<std::vector<Ptr<Data>>> OrderList;  // by tab

    static void Open();
    static void Close();
    static bool IsOpened() { return !OrderList.empty(); }

    // Empty for what there is not.
    static Pages FindImages(int tab, Language language);
    static Pages FindFullImages(STATE state, Language language);
    static std::string FindButtonText(int tab);

    static std::string_view NameOf(STATE state);
};

}
