#pragma once

#include "orrery/draw/Picture.h"

#include <filesystem>

namespace orrery {

/// What a PNG or JPEG file says of itself: its pixels are left alone. Throws a PictureError.
Vec2 SizeOfPicture(const std::filesystem::path& file);

/// At least that large. A JPEG is read in eighths of its own size, as few as that takes.
Picture LoadPictureFor(const std::filesystem::path& file, Vec2 size);

}
