#include "features/music/MusicControl.h"

#include "data/AssetControl.h"
#include "foundation/TypeUtility.h"
#include "world/schema/MusicRows.h"

namespace kestrava {

void MusicControl::SetBuiltIn() {
    using Column = TypeUtility::CsvToJsonParseInfo;
    static constexpr Column columns[] = {
        {"code"},
        {"image", Column::String},
        {"sound", Column::String},
        {"previewSound", Column::String},
        {"seqEasy", Column::String},
        {"seqNormal", Column::String},
        {"seqHard", Column::String},
    };
    AssetControl::OpenStorage<MusicData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_music_builtin", columns, 3, 3));
    Open();
    AssetControl::ClearDownloadPaths();  // its files are packed with the game
}

}
