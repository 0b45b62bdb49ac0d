#pragma once

#include "app/view/View.h"
#include "foundation/tasks/IWaitable.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace kestrava {

class ArtistEntry;
class MusicEntry;

/// The picture of a song with one of its artists before it: the ground of the screens before and after a stage.
class StageBackdrop : public View, public IWaitable {
public:
    Bound<RawImage> ground{this, "ground"}, figure{this, "figure"};

    /// The member who wrote it, or else the first.
    static Ptr<ArtistEntry> LeadArtistOf(const MusicEntry& music);

    Bound<Animation> darkening{this, "darkening"};

    void ShowSong(const MusicEntry& music, const Ptr<ArtistEntry>& artist);
    /// Leaves the artist in the dark, who would beam at a defeat.
    void DarkenFigure() { darkening->Play(); }
    bool IsDone() const override { return !IsRunning() || (ground->IsEnabled() && figure->IsEnabled()); }
};

}
