#include "widgets/glint/sprites/UIBatchSpriteSorter.h"

#include "orrery/base/SortInPlace.h"
#include "orrery/scene/Register.h"

namespace glint {

static const Register<UIBatchSpriteSorter> uiBatchSpriteSorter{"UIBatchSpriteSorter"};

void UIBatchSpriteSorter::SetAtlas(const Ref<UIAtlas>& atlas) {
    atlas_ = atlas;
    OnPrepare();
}

void UIBatchSpriteSorter::OnStart() {
    SetSize({1, 1});
    items_.reserve(CalcVertexCapacity() / 4);
    quads_.reserve(CalcVertexCapacity());
    UIWidget::OnStart();
}

void UIBatchSpriteSorter::OnPrepare() {
    if (atlas_.Update(Object())) SetMaterial(atlas_ ? atlas_->SpriteMaterial() : nullptr);
}

void UIBatchSpriteSorter::BeginUpdate() {
    if (!quads_.empty()) MarkAsChanged();
    items_.clear();
    quads_.clear();
}

UIBatchSprite::RenderList& UIBatchSpriteSorter::UpdateRenderingOrder() {
    MarkAsChanged();
    return items_;
}

// The quads are taken now: by the time that the panel asks for them, a batch may have been destroyed.
void UIBatchSpriteSorter::EndUpdate() {
    if (IsSorting) SortInPlace(items_, [](const auto* a, const auto* b) { return a->Order < b->Order; });
    for (const UIBatchSprite::DefaultSpriteCache* item : items_)
        if (const auto first = item->corners.begin(); item->start < item->count)
            quads_.insert(quads_.end(), first + item->start * 4, first + item->count * 4);
    items_.clear();
}

void UIBatchSpriteSorter::OnFill(UIGeometry& geometry) { geometry = quads_; }

}
