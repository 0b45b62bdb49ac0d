#include "features/cardbook/GroupControl.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "foundation/TypeUtility.h"

namespace kestrava {

GroupEntry::GroupEntry(Ptr<GroupData> row)
    : TableEntry(std::move(row)),
      emblemImagePath_(AssetPathControl::ToImagePath(model->emblemImage, AssetPathControl::PATH_FOLDER_IMAGE_EMBLEM,
                                                     std::to_string(Code()))) {
    AssetControl::AddDownloadPath(emblemImagePath_);
}

std::string GroupEntry::Name() const { return LocaleControl::GetString(model->localeName); }

void GroupControl::SetBuiltIn() {
    static constexpr TypeUtility::CsvToJsonParseInfo columns[] = {{"code"}, {"localeName"}};
    AssetControl::OpenStorage<GroupData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_group_builtin", columns, 3, 2));
}

}
