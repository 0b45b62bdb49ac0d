#pragma once

#include "orrery/base/Math.h"

#include <filesystem>

namespace orrery {

/// What a PNG or JPEG file says of itself: its pixels are left alone. Throws a PictureError.
Vec2 SizeOfPicture(const std::filesystem::path& file);

}
