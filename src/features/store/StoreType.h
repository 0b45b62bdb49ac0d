#pragma once

namespace kestrava {

/// What a menu of the store sells. The numbers are those of the table of menus.
enum class StoreType {
    None = -1,
    NewBanner,
    Recommend,
    Diamond,
    CardPack,
    RhythmPoint,
    Headphone,
    InvenExpand,
    Special,
    MyStore,
    BGStore,
    ArtistPack,
    PopupStore,
};

}
