#pragma once

#include "orrery/base/Ptr.h"
#include "orrery/canvas/graphics/Graphic.h"

namespace orrery {

class Texture;

/// Covers the screen with a softened picture of what lay behind it when it was first drawn, under its colour:
/// `<backdrop color="ink/66"/>`. The picture stays when the scene behind is hidden; the pointer ends here.
class Backdrop : public Graphic {
public:
    /// Takes the picture anew the next time it is drawn. It does so by itself each time it begins to run.
    void Renew() { picture_ = nullptr; }
    bool HidesScreen() const override { return picture_ && FillsScreen(); }

    void OnDisable() override { Renew(); }
    void Draw(Painter& painter) override;
    bool CatchesPointer() const override { return true; }

private:
    Ptr<Texture> picture_;
};

/// Lets a picture of that object, as it is now, fade away in its place: the object itself may go at once.
void FadeOutPicture(GameObject& object, float seconds);

}
