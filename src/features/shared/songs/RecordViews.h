#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

// The parts that the popups of records share.

namespace kestrava {

class MusicEntry;

/// The song, on the colour of its album: Kit/Leagues/Album.xml.
class RecordAlbumView : public View {
public:
    Bound<Image> fill{this, "fill"};
    Bound<RawImage> album{this, "album"};
    Bound<Text> musicName{this, "musicName"};
    Bound<Text> groupName{this, "groupName"};

    void ShowSong(const MusicEntry& song);
};

/// Leads through years or seasons: Kit/Leagues/Pager.xml. An arrow only asks; whoever has fetched the page shows it.
class RecordPager : public View {
public:
    Bound<GameObject> left{this, "left"};
    Bound<GameObject> right{this, "right"};
    Bound<Text> title{this, "title"};

    Delegate<void(int pageIndex)> Turned;

    void ShowPage(int pageIndex, size_t pageCount, std::string text);
    void OnArrow(int step) { Turned(pageIndex_ + step); }

private:
    int pageIndex_ = 0;
};

}
