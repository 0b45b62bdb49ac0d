#pragma once

#include "orrery/draw/Batch.h"

namespace orrery {

/// One layer of the picture: a camera, a canvas.
class Pass {
public:
    virtual float Depth() const = 0;  // lower ones are drawn first; equal ones as they were added
    /// Only shows: it is not called in frames that are not drawn, and once more for a screenshot.
    virtual void Draw(Batch& batch) = 0;
    /// True when it hides the whole screen: then the passes below it are not drawn at all.
    virtual bool CoversAll() const { return false; }

protected:
    virtual ~Pass();  // leaves the renderer
};

/// Draws all passes, in the frame's drawing phase.
class Renderer {
public:
    static void Add(Pass& pass);     // in OnEnable
    static void Remove(Pass& pass);  // in OnDisable

    static inline Color background{0, 0, 0, 1};

    /// The whole scene, into a batch that has begun.
    static void Draw(Batch& batch);

    // Of the last time that the scene was drawn.
    static int DrawCalls();
    static int Quads();
};

}
