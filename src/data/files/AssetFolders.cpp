#include "data/files/AssetFolders.h"

#include "foundation/OrreryPath.h"

namespace kestrava {

std::string AssetPath::Text() const {
    if (parent_) return *parent_ + name_;
    if (root_ == Root::BuiltIn) return OrreryPath::BuiltInPath() + name_;
    return (root_ == Root::Temp ? OrreryPath::TempPath() : OrreryPath::DocumentPath()) + name_;
}

}
