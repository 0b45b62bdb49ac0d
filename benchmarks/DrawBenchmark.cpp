// A busy play screen of 2,000 quads from one atlas: through the engine's frame, and in a bare loop over the device.

#include "benchmarks/support/Measure.h"
#include "orrery/base/time/Time.h"
#include "orrery/draw/Atlas.h"
#include "orrery/draw/Renderer.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Screen.h"

#include <GLES3/gl3.h>

using namespace orrery;

namespace {

// The digits are part of the 2,000: 1,988 notes and sparks, then 12 digits.
constexpr int quadCount = 2000, laneCount = 13, digitCount = 12;

// The one source of quads for both contestants. Its frame counter simply runs on from one to the
// other, and each call of Next gives exactly quadCount quads, a number BareLoop's buffer relies
// on.
struct Load {
    Load() {
        // The first ten sprites serve as digits, the last ten as notes and sparks.
        for (int i = 0; i < 20; ++i) sprites.push_back(atlas.Add(Picture(32, 32, {uint8_t(i * 12), 80, 160, 200})));
    }

    /// Notes and sparks run down the lanes, every third one as light; above them the digits of a score.
    template <class Draw>
    void Next(const Draw& draw) {
        ++frame;
        for (int i = 0; i < quadCount - digitCount; ++i) {
            // The way runs from 0 to 0.999 and starts over. Quad 10 in frame 1 has (370 + 9) /
            // 1000 = 0.379 of it behind it, so it is 13.58 wide, and lane 10 - 6 = 4 puts it at x
            // = 568 + 4 * 80 * 0.379 = 689.28.
            const float way = (i * 37 + frame * 9) % 1000 / 1000.f, size = 6 + 20 * way;
            const Box box{568 + (i % laneCount - 6) * 80 * way, 610 - 560 * way, size, size};
            draw(sprites[10 + i % 10], box, Color32{255, 255, 255, uint8_t(i % 3 ? 255 : 0)});
        }
        // The shift makes each digit change about half as often as the one before it: in frame 100
        // the value is 700, and the first three digits are 700 % 10 = 0, 350 % 10 = 0 and 175 % 10
        // = 5.
        for (int i = 0; i < digitCount; ++i) draw(sprites[(frame * 7 >> i) % 10], {900 + i * 18.f, 590, 16, 28}, {});
    }

    Atlas atlas{1024};
    std::vector<Sprite> sprites;
    int frame = 0;
};

// Joins the renderer on construction, so that Frame::Run draws it from then on. It keeps a
// reference to the load, which must outlive it.
struct PlayScreen : Pass {
    explicit PlayScreen(Load& load) : load(load) { Renderer::Add(*this); }
    float Depth() const override { return 0; }
    void Draw(Batch& batch) override {
        load.Next([&](const Sprite& sprite, const Box& box, Color32 color) { batch.Draw(sprite, box, color); });
    }

    Load& load;
};

/// The least that can draw them: one program, one buffer, one call.
class BareLoop {
public:
    // Needs engine frames to have run before, because it binds no buffers itself. Program, texture
    // and attributes stay set afterwards, which lets Draw do without any state changes, but an
    // engine frame in between could undo them.
    explicit BareLoop(Load& load) : load_(load) {
        const GLuint program = glCreateProgram();
        Attach(program, GL_VERTEX_SHADER, R"(#version 300 es
            layout(location = 0) in vec4 place; layout(location = 1) in vec4 tint; out vec2 uv; out vec4 color;
            void main() { gl_Position = vec4(place.xy / vec2(568, 320) - 1.0, 0, 1); uv = place.zw; color = tint; })");
        Attach(program, GL_FRAGMENT_SHADER, R"(#version 300 es
            precision highp float; in vec2 uv; in vec4 color; uniform sampler2D atlas; out vec4 pixel;
            void main() { pixel = texture(atlas, uv) * color; })");
        glLinkProgram(program);
        glUseProgram(program);
        load.sprites[0].texture->Bind();
        // It takes over the engine's buffers, whose indices are those of any quads.
        glVertexAttribPointer(0, 4, GL_FLOAT, false, sizeof(Corner), nullptr);
        // The colour follows the four floats of the place. Its bytes are normalized, so 255
        // reaches the shader as 1.0.
        glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, true, sizeof(Corner), reinterpret_cast<void*>(sizeof(Vec4)));
        for (const GLuint unused : {2, 3}) glDisableVertexAttribArray(unused);
    }

    void Draw() {
        Corner* corner = corners_.data();
        load_.Next([&](const Sprite& sprite, const Box& box, Color32 color) {
            // The shader puts y = 0 at the bottom of the picture, so the lower corners take the
            // larger v.
            const Vec2 max = box.Max(), uv = sprite.uv.Min(), uvMax = sprite.uv.Max();
            *corner++ = {{box.x, box.y, uv.x, uvMax.y}, color};
            *corner++ = {{box.x, max.y, uv.x, uv.y}, color};
            *corner++ = {{max.x, max.y, uvMax.x, uv.y}, color};
            *corner++ = {{max.x, box.y, uvMax.x, uvMax.y}, color};
        });
        glClear(GL_COLOR_BUFFER_BIT);
        glBufferData(GL_ARRAY_BUFFER, corners_.size() * sizeof(Corner), corners_.data(), GL_STREAM_DRAW);
        // Six indices a quad make 12,000; the highest corner is 7,999, which fits an unsigned
        // short.
        glDrawElements(GL_TRIANGLES, quadCount * 6, GL_UNSIGNED_SHORT, nullptr);
    }

private:
    struct Corner {
        Vec4 place;
        Color32 color;
    };

    static void Attach(GLuint program, GLenum kind, const char* source) {
        const GLuint shader = glCreateShader(kind);
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
    }

    Load& load_;
    std::vector<Corner> corners_{quadCount * 4};
};

// Waits for the device after each frame, so that the wall time reaches to the finished picture and
// no work is left over for the next frame.
Cost MeasureFrames(const Delegate<void()>& draw) {
    const auto frame = [&] {
        draw();
        glFinish();
    };
    Measure(30, frame);  // shaders are compiled, buffers grow
    return Measure(600, frame);
}

}

int main() {
    const Laboratory laboratory;
    Time::UseSteps(1 / 60.f);
    Screen::SetDrawing(true);
    Load load;
    const PlayScreen screen(load);
    // The engine goes first: BareLoop then changes the device's state for its own use.
    const Cost engine = MeasureFrames(&Frame::Run);
    BareLoop loop(load);
    const Cost bare = MeasureFrames([&] { loop.Draw(); });
    // OpenGL keeps an error until it is asked for, so one look at the end covers both loops. A
    // refused draw call would make its side look fast.
    if (glGetError() != GL_NO_ERROR) throw std::runtime_error("the device has refused a call");

    Report("2,000 quads: a frame of the engine", engine.milliseconds, "ms");
    Report("the same quads in a bare loop", bare.milliseconds, "ms");
    Report("engine against bare loop", engine.milliseconds / bare.milliseconds, "times", "1.2 or better");
    Report("until the picture is finished: engine", engine.wall, "ms");
    Report("until the picture is finished: bare loop", bare.wall, "ms");
    // The bare loop calls the device directly and runs no engine frame, so these are still the
    // counts of the engine's last one.
    Report("draw calls", Renderer::DrawCalls(), "", "1");
    Report("allocations in a frame", engine.allocations, "", "none");
}
