#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The label of a button, or in its place the handwriting of the artist whose pack the player uses.
class AutographLabel : public View {
public:
    Bound<GameObject> label{this, "label"};
    Bound<RawImage> autograph{this, "autograph"};
    Field<int> signature{this, "signature"};  // which of the pack's

    Ptr<DownloadPath> SignaturePath() const;  // absent when the label is to be seen
    void Refresh() override;
};

}
