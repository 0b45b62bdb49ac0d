#include "app/view/SceneView.h"

#include "orrery/scene/Register.h"
#include "widgets/glint/UIPanel.h"

namespace kestrava {

static const Register<SceneView> sceneView{"SceneView"};
static const Register<MainView> mainView{"MainView"};

void SceneView::Show() {
    isWaiting_ = false;
    View::Show();
}

void SceneView::Hide() {
    isWaiting_ = true;
    View::Hide();
}

Ref<Canvas> SceneView::FirstCanvas() const {
    if (canvases.empty()) return {};
    return canvases.at(0);
}

void SceneView::CollectCanvases() {
    canvases.clear();
    for (const Ref<Canvas>& canvas : Object().GetAllBelow<Canvas>())
        if (canvas->Object().IsAwake()) canvases.emplace_back() = canvas;
}

void SceneView::SetCanvasesShown(bool shown) {
    if (canvases.empty()) CollectCanvases();
    for (const auto& canvas : canvases) {
        if (!canvas) continue;
        canvas->GetRect().alpha = shown ? 1 : 0;
        canvas->GetRect().touchable = shown;
    }
}

void MainView::EnablePanels(bool enabled) {
    for (const Ref<glint::UIPanel>& panel : Object().GetAllBelow<glint::UIPanel>())
        if (panel->Object().IsAwake()) panel->SetEnabled(enabled);
}

}
