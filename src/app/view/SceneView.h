#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Canvas.h"

namespace kestrava {

/// The root view of a canvas scene.
class SceneView : public View {
public:
    /// When the layout binds none, those below it are taken.
    List<Bound<Canvas>> canvases{this, "canvases"};

    // While it waits for what it is to show, no popup that closes above it brings it into view.
    void Show() override;
    void Hide() override;
    bool IsWaiting() const { return isWaiting_; }

    Ref<Canvas> FirstCanvas() const;
    void CollectCanvases();
    /// Hidden ones are neither seen nor touched, but all in them goes on.
    void ShowCanvases() { SetCanvasesShown(true); }
    void HideCanvases() { SetCanvasesShown(false); }

private:
    void SetCanvasesShown(bool shown);

    bool isWaiting_ = false;
};

/// The root view of a scene that is drawn with sprites.
class MainView : public NView {
public:
    void ShowPanels() { EnablePanels(true); }
    void HidePanels() { EnablePanels(false); }

private:
    void EnablePanels(bool enabled);
};

}
