#pragma once

#include "widgets/glint/UIWidget.h"

namespace glint {

/// Shows a texture of its own, or a rectangle of it; nothing while it has none.
class UITexture : public UIWidget {
public:
    bool awaitsTexture = false;  // it is switched off only until a download comes

    const Ptr<Texture>& MainTexture() const { return source_.value.texture; }
    void SetMainTexture(const Ptr<Texture>& texture);
    Shader GetShader() const { return source_.value.shader; }
    void SetShader(Shader shader);
    Box UVRect() const { return source_.value.uv; }
    void SetUVRect(Box uv) { Change(source_.value.uv, uv); }

    /// Those that have this, and the same texture and shader, share one material and so one draw call.
    bool IsBatchRendering() const { return source_.value.batched; }
    void SetBatchRendering(bool batched);

    void MakePixelPerfect() override;

protected:
    void OnPrepare() override;
    void OnFill(UIGeometry& geometry) override;

private:
    struct Source {
        Ptr<Texture> texture;
        Shader shader = Shader::Normal;
        Box uv{0, 0, 1, 1};
        bool batched = false;
    };

    void UpdateMaterial();

    Kept<Source> source_{this};
    Property<&UITexture::SetShader> shader_{this, "shader"};
    Property<&UITexture::SetUVRect> uvRect_{this, "uvRect"};
    Property<&UITexture::SetBatchRendering> batchRendering_{this, "isBatchRendering"};
    Ptr<UIMaterial> ownMaterial_;
};

}
