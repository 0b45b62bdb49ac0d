#pragma once

#include "server/web/Http.h"
#include "world/packing/World.h"

namespace serving {

/// One of world/pages, in one language: that which its name ends in ("terms_jaJP", "terms_zhTW", "terms_enUS"), or
/// else the one that the request prefers.
HttpResponse WebPage(const packing::World& world, const std::string& name, const HttpRequest& request);
/// Takes the <section> with that id out of a page.
void CutPart(std::string& page, const std::string& id);

}
