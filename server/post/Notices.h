#pragma once

#include "server/base/Content.h"
#include "world/packing/Fingerprint.h"

namespace serving {

/// The lines of the ticker, as {simpleNotice, version}; they ride on several answers. The version has 15 bits.
inline Json Notices(const Content& content) {
    const Json& notices = content.List("notices");
    return Json::Object(
        {{"simpleNotice", notices}, {"version", packing::Fingerprint(notices.ToString()) % 0x7fff + 1}});
}

}
