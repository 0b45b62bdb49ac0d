#include "features/cardbook/GroupControl.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"

namespace kestrava {

GroupEntry::GroupEntry(Ptr<GroupData> row)
    : TableEntry(std::move(row)),
      emblemImagePath_(AssetPathControl::ToImagePath(model->emblemImage, AssetPathControl::PATH_FOLDER_IMAGE_EMBLEM,
                                                     std::to_string(Code()))) {
    AssetControl::AddDownloadPath(emblemImagePath_);
}

std::string GroupEntry::Name() const { return LocaleControl::GetString(model->localeName); }

}
