#include "features/music/MusicEntry.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"

namespace kestrava {

static Ptr<DownloadPath> Bytes(const std::string& address, std::string file) {
    return AssetPathControl::ToFilePath(WWWFile::TYPE::Bytes, address, std::move(file));
}

MusicEntry::MusicEntry(Ptr<MusicData> row)
    : TableEntry(std::move(row)), AlbumImagePath(AssetPathControl::ToImagePath(
                                      model->album, AssetPathControl::PATH_FOLDER_IMAGE_ALBUM, std::to_string(Code()))),
      SoundPreviewDownloadPath(Bytes(model->previewSound, AssetControl::MakeSoundPreviewFilePath(Code()))),
      ImagePath(AssetPathControl::ToImagePath(model->image, AssetPathControl::PATH_FOLDER_IMAGE_MUSIC,
                                              std::to_string(Code()))),
      SoundDownloadPath(Bytes(model->sound, AssetControl::MakeSoundFilePath(Code()))),
      SeqDownloadPaths{Bytes(model->seqEasy, AssetControl::MakeSeqEasyFilePath(Code())),
                       Bytes(model->seqNormal, AssetControl::MakeSeqNormalFilePath(Code())),
                       Bytes(model->seqHard, AssetControl::MakeSeqHardFilePath(Code()))} {
    AssetControl::AddDownloadPath(AlbumImagePath);
    AssetControl::AddDownloadPath(SoundPreviewDownloadPath);
}

std::string MusicEntry::MusicName() const { return LocaleControl::GetString(model->localeName); }

std::string MusicEntry::DisplayGroupName() const { return LocaleControl::GetString(model->localeDisplayGroupName); }

std::vector<Ptr<DownloadPath>> MusicEntry::InstallPaths() const {
    return {ImagePath, SoundDownloadPath, SeqDownloadPaths[0], SeqDownloadPaths[1], SeqDownloadPaths[2]};
}

}
