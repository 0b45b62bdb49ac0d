#include "orrery/draw/Mesh.h"
#include "orrery/draw/ParticleSystem.h"
#include "tests/support/Engine.h"
#include "tests/support/Pixels.h"

using namespace orrery;

namespace {

struct Studio : Stage {
    Studio() { camera.orthographicSize = 25; }  // a unit is a pixel

    MeshRenderer& AddSquare(Color32 color, Vec3 position) {
        auto& square = object.AddChild("Square").Add<MeshRenderer>();
        square.mesh.value = Mesh::Quad({20, 20});
        square.color = Color::Of(color);
        square.Object().GetTransform().SetLocalPosition(position);
        return square;
    }
    static Color32 Middle() { return Screen::Screenshot().At(50, 25); }

    ScreenOfSize screen{100, 50};
    Camera& camera = object.AddChild("Camera").Add<Camera>();
};

}

TEST_CASE_FIXTURE(Studio, "a camera shows what is seen on its layers: by order, then from far to near") {
    MeshRenderer& near = AddSquare(red, {0, 0, 1});
    MeshRenderer& far = AddSquare(green, {0, 0, 2});
    CHECK(Middle() == red);
    far.order = 1;
    CHECK(Middle() == green);
    far.Object().layer = 5;
    camera.cullingMask = 1;
    CHECK(Middle() == red);
    near.Object().Hide();
    CHECK(Middle() == black);
}

TEST_CASE_FIXTURE(Studio, "passes are drawn by depth, and a failing one does not end the picture") {
    struct Fill : Pass {
        float Depth() const override { return depth; }
        bool CoversAll() const override { return covers; }
        void Draw(Batch& batch) override {
            batch.Draw({}, {0, 0, 100, 50}, blue);
            batch.SetClipping({{}});
            batch.SetMaterial({Shader::Grey});
            throw std::runtime_error("no paint");
        }
        float depth = -1;
        bool covers = false;
    } fill;
    LogLines log;
    AddSquare(red, {});
    Renderer::Add(fill);
    CHECK(Middle() == red);
    CHECK(log.text.find("no paint") != log.text.npos);
    fill.depth = 1;
    CHECK(Middle() == blue);
    fill.covers = true;
    CHECK(Middle() == blue);
    CHECK(Renderer::Quads() == 1);
}

TEST_CASE_FIXTURE(Studio, "the ray through a point's pixel meets that point") {
    camera.Object().GetTransform().SetLocalPosition({3, 0, -40});
    camera.Object().GetTransform().SetLocalEulerAngles({5, 10, 0});
    camera.viewport = Box{0.5f, 0, 0.5f, 1};
    const Vec3 point{12, -7, 0};
    for (const bool orthographic : {true, false}) {
        camera.orthographic = orthographic;
        const Ray ray = camera.ScreenPointToRay(camera.WorldToScreenPoint(point).XY());
        CHECK((ray.At(ray.HitPlane({}, {0, 0, 1}).value()) - point).Length() < 0.01f);
        CHECK(!ray.HitPlane({0, 0, -5000}, {0, 0, 1}));
    }
}

TEST_CASE_FIXTURE(Studio, "in perspective, twice as far is half as large") {
    camera.orthographic = false;
    camera.fieldOfView = 90;
    AddSquare(red, {0, 0, 25});
    AddSquare(green, {0, 0, 50}).order = 1;
    const Picture picture = Screen::Screenshot();
    CHECK(picture.At(54, 25) == green);
    CHECK(picture.At(55, 25) == red);
    CHECK(picture.At(60, 25) == black);
}

TEST_CASE_FIXTURE(Studio, "particles are born at their rate, drift, stay within their pool and die") {
    auto& sparks = object.AddChild("Sparks").Add<ParticleSystem>();
    sparks.rate = 25;
    sparks.capacity = 12;
    sparks.driftX = {30, 30};
    Frames(4);
    CHECK(sparks.Count() == 10);
    Frames(2);
    CHECK(sparks.Count() == 12);
    CHECK(Screen::Screenshot().At(62, 25).r > 100);
    CHECK(Screen::Screenshot().At(38, 25) == black);
    sparks.Stop();
    Frames(11);
    CHECK(sparks.Count() == 0);
}
