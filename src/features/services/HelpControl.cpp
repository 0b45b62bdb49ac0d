/*
 * Builds the sets of help pages from the locale texts and hands them out by tab or by state. Open
 * reads each set at once in the three languages through PageReader, and later lookups copy
 * finished pages out of the static maps. ImageMap and OrderList share the same sets, one by state
 * and one by tab, while FullImageMap has its own. Before Open and after Close the lookups give
 * empty results.
 */
#include "features/services/HelpControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

namespace {

struct PageSet {
    HelpControl::STATE state;
    int firstCode;
};

// The order of the rows is the order of the tabs, because Open fills OrderList from it: tab 0 is
// League, tab 5 is Etc. A row inserted in the middle moves the tabs after it.
constexpr PageSet tabSets[]{
    {HelpControl::STATE::League, 25106001},      {HelpControl::STATE::Music, 25206001},
    {HelpControl::STATE::Card, 25306001},        {HelpControl::STATE::CardBook, 25506001},
    {HelpControl::STATE::LiveTheme, 25706001},   {HelpControl::STATE::Etc, 25406001},
    {HelpControl::STATE::Probability, 25606001},
};

constexpr PageSet firstVisitSets[]{
    {HelpControl::STATE::League, 26106001},     {HelpControl::STATE::Music, 26206001},
    {HelpControl::STATE::Card, 26306001},       {HelpControl::STATE::CardBook, 181401001},
    {HelpControl::STATE::Message, 26406001},    {HelpControl::STATE::Store, 25526003},
    {HelpControl::STATE::RozaVoraru, 25600001}, {HelpControl::STATE::StarMusic, 25700001},
    {HelpControl::STATE::LiveTheme, 26606001},  {HelpControl::STATE::Store_LobbyBG, 26406001},
};

/// A picture that languages share is fetched once.
class PageReader {
public:
    PageReader(int firstCode, const AssetPath& folder) : firstCode_(firstCode), folder_(folder) {}

    HelpControl::Pages Read(Language language) {
        // Heading and text lie at fixed distances from the code of the picture: 25106001 has its
        // heading at 25106101 and its text at 25106201. A run of more than 100 pictures would
        // therefore run into its own headings.
        constexpr int toHeading = 100, toText = 200;
        HelpControl::Pages pages;
        for (int code = firstCode_;; ++code) {
            const std::string address = LocaleControl::GetStringWantlang(code, language);
            if (address.empty()) return pages;
            pages.push_back({.path = PathOf(address, code, language),
                             .heading = LocaleControl::GetStringWantlang(code + toHeading, language),
                             .text = LocaleControl::GetStringWantlang(code + toText, language)});
        }
    }

private:
    Ptr<DownloadPath> PathOf(const std::string& address, int code, Language language) {
        // The reference is to the slot in the map, so filling path below also stores it for the
        // next page or language with the same address. The code and language given to ToImagePath
        // are those of the first user.
        Ptr<DownloadPath>& path = paths_[address];
        if (!path) {
            path = AssetPathControl::ToImagePath(address, folder_, std::to_string(code), std::to_string(int(language)));
            AssetControl::AddDownloadPath(path);
        }
        return path;
    }

    int firstCode_;
    // Held by reference, so the folder must outlive the reader, which lives no longer than the
    // constructor of Data.
    const AssetPath& folder_;
    std::map<std::string, Ptr<DownloadPath>> paths_;
};

// Null for a negative tab, for one past the end, and for each tab while the sets are not open.
Ptr<HelpControl::Data> SetOfTab(int tab) {
    return tab >= 0 && tab < std::ssize(HelpControl::OrderList) ? HelpControl::OrderList[size_t(tab)] : nullptr;
}

}

HelpControl::Data::Data(int firstCode, const AssetPath& folder) {
    PageReader reader(firstCode, folder);
    KoreanPathList = reader.Read(Language::zhTW);
    JapanesePathList = reader.Read(Language::jaJP);
    EnglishPathList = reader.Read(Language::enUS);
}

const HelpControl::Pages& HelpControl::Data::PagesIn(Language language) const {
    // Two languages share the first list, Japanese has its own, and each other language falls back
    // to English.
    if (language == Language::koKR || language == Language::zhTW) return KoreanPathList;
    return language == Language::jaJP ? JapanesePathList : EnglishPathList;
}

void HelpControl::Open() {
    // Clearing first lets Open be called again; otherwise OrderList would grow by a second run of
    // tabs.
    Close();
    for (const PageSet& set : tabSets)
        OrderList.push_back(ImageMap[set.state] = New<Data>(set.firstCode, AssetFolders::PATH_FOLDER_IMAGE_HELP));
    for (const PageSet& set : firstVisitSets)
        FullImageMap[set.state] = New<Data>(set.firstCode, AssetFolders::PATH_FOLDER_IMAGE_HELP_FULL);
}

void HelpControl::Close() {
    ImageMap.clear();
    FullImageMap.clear();
    OrderList.clear();
}

HelpControl::Pages HelpControl::FindImages(int tab, Language language) {
    const Ptr<Data> set = SetOfTab(tab);
    return set ? set->PagesIn(language) : Pages();
}

HelpControl::Pages HelpControl::FindFullImages(STATE state, Language language) {
    return FullImageMap.contains(state) ? FullImageMap.at(state)->PagesIn(language) : Pages();
}

std::string HelpControl::FindButtonText(int tab) {
    const Ptr<Data> set = SetOfTab(tab);
    // A code of 0, the default of Data, means that the set has no text for a button.
    return set && set->ButtonLocaleCode > 0 ? LocaleControl::GetString(set->ButtonLocaleCode) : "";
}

std::string_view HelpControl::NameOf(STATE state) {
    // The names stand in the order of STATE, since the value of the enum is the index. HelpAssist
    // builds its stored keys from them, so a changed name makes help that was already seen appear
    // again.
    static constexpr std::array names{"League", "Music",       "Card",       "CardBook",  "Message",   "Store",
                                      "Etc",    "Probability", "RozaVoraru", "StarMusic", "LiveTheme", "Store_LobbyBG"};
    return names.at(size_t(state));
}

}
