#include "features/shared/songs/RecordViews.h"

#include "app/view/Pictures.h"
#include "features/music/MusicEntry.h"
#include "features/shared/ViewData.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RecordAlbumView> recordAlbumView{"RecordAlbumView"};
static const Register<RecordPager> recordPager{"RecordPager", {{"OnArrow", &RecordPager::OnArrow}}};

void RecordAlbumView::ShowSong(const MusicEntry& song) {
    const AlbumItemViewParams params = ViewData::GetAlbumItemViewData(song);
    fill->color = params.bgColor;
    ShowOrStandIn(*album, params.albumPath);
    musicName->text = params.musicName;
    groupName->text = params.groupName;
}

void RecordPager::ShowPage(int pageIndex, size_t pageCount, std::string text) {
    pageIndex_ = pageIndex;
    left->SetActive(pageIndex > 0);
    right->SetActive(size_t(pageIndex) + 1 < pageCount);
    title->text = std::move(text);
}

}
