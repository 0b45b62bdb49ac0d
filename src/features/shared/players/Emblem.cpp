#include "features/shared/players/Emblem.h"

#include "app/view/Pictures.h"
#include "orrery/canvas/Rect.h"
#include "orrery/draw/Texture.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Emblem> emblemClass{"Emblem"};

void Emblem::UpdateEmblem(const Ptr<DownloadPath>& path, DIRECTION direction) {
    ShowOrStandIn(*emblem, path, emblemTexture, Method<&Emblem::Fit>(this));
    SetPivotAndAnchors(direction);
}

void Emblem::SetPivotAndAnchors(DIRECTION direction) {
    static constexpr Vec2 points[] = {{0.5f, 0.5f}, {0, 1},    {0, 0.5f}, {0, 0},   {0.5f, 0},
                                      {1, 0},       {1, 0.5f}, {1, 1},    {0.5f, 1}};
    const Vec2 point = size_t(direction) < std::size(points) ? points[size_t(direction)] : Vec2();
    Rect& rect = Rect::Of(emblem->Object());
    rect.SetAnchors(point, point);
    rect.SetPivot(point);
}

// Its own size, unless the layout has less room for it.
void Emblem::Fit() {
    const Vec2 size = emblem->texture->Size(), room = GetRectTransform().Size();
    Rect::Of(emblem->Object()).SetSize(size * std::min({1.f, room.x / size.x, room.y / size.y}));
}

}
