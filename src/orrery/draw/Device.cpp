#include "orrery/draw/Device.h"

#include "orrery/stage/Window.h"

#include <GLES3/gl3.h>

namespace orrery {

namespace {

constexpr const char* quadVertices = R"(
    layout(location = 0) in vec2 position;
    layout(location = 1) in vec2 vertexUv;
    layout(location = 2) in vec4 vertexColor;
    layout(location = 3) in float w;
    uniform vec4 view;
    out vec2 uv;
    out vec4 color;
    void main() {
        gl_Position = vec4((position * view.xy + view.zw) * w, 0, w);
        uv = vertexUv;
        color = vertexColor;
    })";

constexpr const char* quadPixels = R"(
    in vec2 uv;
    in vec4 color;
    uniform sampler2D first, second;
    uniform float blend;
    uniform vec4 clipBox, clipShape;                     // centre, half size: what fades, what is rounded
    uniform vec3 clipEdge;                               // softness, radius
    out vec4 pixel;
    void main() {
        pixel = texture(first, uv);
    #ifdef DISSOLVE
        pixel = mix(pixel, texture(second, uv), blend);
    #endif
        pixel *= color;
    #ifdef GREY
        pixel.rgb = vec3(dot(pixel.rgb, vec3(0.299, 0.587, 0.114)));
    #endif
    #ifdef SOFT
        vec2 inside = clipBox.zw - abs(gl_FragCoord.xy - clipBox.xy);
        vec2 fade = clamp(inside / max(clipEdge.xy, 0.001), 0.0, 1.0);
        vec2 within = clipShape.zw - abs(gl_FragCoord.xy - clipShape.xy);
        float corner = clipEdge.z + 0.5 - length(max(clipEdge.z - within, 0.0));
        pixel *= min(fade.x, fade.y) * (clipEdge.z > 0.0 ? clamp(corner, 0.0, 1.0) : 1.0);
    #endif
    })";

constexpr const char* wholeSurface = R"(
    out vec2 uv;
    void main() {
        uv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
        gl_Position = vec4(uv * 2.0 - 1.0, 0, 1);
    })";

// As most films are meant: brightness from 16 to 235, and the colours of ITU-R BT.601.
constexpr const char* filmPixels = R"(
    in vec2 uv;
    uniform sampler2D first, second, third;
    out vec4 pixel;
    void main() {
        float bright = 1.164 * (texture(first, uv).r - 16.0 / 255.0);
        float blue = texture(second, uv).r - 128.0 / 255.0, red = texture(third, uv).r - 128.0 / 255.0;
        pixel = vec4(bright + 1.596 * red, bright - 0.392 * blue - 0.813 * red, bright + 2.017 * blue, 1);
    })";

// It averages squares, as light does: else bright text turns dim.
constexpr const char* blurPixels = R"(
    in vec2 uv;
    uniform sampler2D first;
    uniform vec2 sigma;
    uniform vec4 ink;
    out vec4 pixel;
    void main() {
        vec4 sum = vec4(0);
        for (int tap = -6; tap <= 6; ++tap) {
            float reach = float(tap) * 0.4;
            vec3 seen = texture(first, uv + sigma * reach).rgb;
            sum += vec4(seen * seen, 1) * exp(-0.5 * reach * reach);
        }
        pixel = vec4(mix(sqrt(sum.rgb / sum.a), ink.rgb, ink.a), 1);
    })";

GLuint Compile(const std::string& switches, const char* vertices, const char* pixels) {
    const GLuint program = glCreateProgram();
    for (const auto& [kind, body] : {std::pair{GL_VERTEX_SHADER, vertices}, {GL_FRAGMENT_SHADER, pixels}}) {
        const char* parts[] = {"#version 300 es\nprecision highp float;\n", switches.c_str(), body};
        const GLuint shader = glCreateShader(kind);
        glShaderSource(shader, std::size(parts), parts, nullptr);
        glCompileShader(shader);
        glAttachShader(program, shader);
        glDeleteShader(shader);  // together with its program
    }
    glLinkProgram(program);
    GLint linked = false;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (linked) return program;
    char problem[1024] = "";
    glGetProgramInfoLog(program, sizeof problem, nullptr, problem);
    throw std::runtime_error(std::string("the graphics driver refuses a shader: ") + problem);
}

struct Program {
    GLuint id = 0;
    GLint view, blend, clipBox, clipShape, clipEdge;
};

const Program& UseProgram(Shader shader, bool soft) {
    static Program programs[3][2];  // each is compiled when it is first needed
    const int kind = shader == Shader::Grey ? 1 : shader == Shader::Dissolve ? 2 : 0;
    Program& program = programs[kind][soft];
    if (!program.id) {
        const std::string switches[] = {"", "#define GREY\n", "#define DISSOLVE\n"};
        const GLuint id = Compile(switches[kind] + (soft ? "#define SOFT\n" : ""), quadVertices, quadPixels);
        program = {id,
                   glGetUniformLocation(id, "view"),
                   glGetUniformLocation(id, "blend"),
                   glGetUniformLocation(id, "clipBox"),
                   glGetUniformLocation(id, "clipShape"),
                   glGetUniformLocation(id, "clipEdge")};
        glUseProgram(id);
        glUniform1i(glGetUniformLocation(id, "second"), 1);
    }
    glUseProgram(program.id);
    return program;
}

// The window has its bottom row first; a texture, like a picture, its top row.
bool IsTopDown(const Surface& surface) { return surface.framebuffer != 0; }

void Use(const Surface& surface) {
    Device::Start();
    glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
    glViewport(0, 0, surface.pixels.x, surface.pixels.y);
    glDisable(GL_SCISSOR_TEST);
}

void Switch(GLenum feature, bool on) { on ? glEnable(feature) : glDisable(feature); }

void Clip(const Surface& surface, const Clipping& clipping, const Program& program) {
    const Vec2 stretch{surface.pixels.x / surface.size.x, surface.pixels.y / surface.size.y};
    const auto inPixels = [&](const Box& part) {
        Box box = Box::Between(part.Min() * stretch, part.Max() * stretch);
        if (IsTopDown(surface)) box.y = surface.pixels.y - box.Max().y;
        return box;
    };
    const auto set = [&](GLint uniform, const Box& box) {
        glUniform4f(uniform, box.Center().x, box.Center().y, box.width / 2, box.height / 2);
    };
    set(program.clipBox, inPixels(clipping.fading));
    set(program.clipShape, inPixels(clipping.rounded));
    glUniform3f(program.clipEdge, clipping.softness.x, clipping.softness.y, clipping.radius);

    const Box box = inPixels(clipping.box).Within({0, 0, surface.pixels.x, surface.pixels.y});
    const long left = std::lround(box.x), bottom = std::lround(box.y);
    if (box.IsEmpty()) glScissor(0, 0, 0, 0);
    else glScissor(left, bottom, std::lround(box.Max().x) - left, std::lround(box.Max().y) - bottom);
}

void MakeBuffers() {
    std::vector<uint16_t> indices(Device::mostQuads * 6);
    constexpr int corners[] = {0, 1, 2, 2, 3, 0};
    for (size_t i = 0; i < indices.size(); ++i) indices[i] = i / 6 * 4 + corners[i % 6];
    GLuint buffers[2];
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[0]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof indices[0], indices.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ARRAY_BUFFER, 4 * sizeof(Vertex), nullptr, GL_STREAM_DRAW);

    const auto describe = [](GLuint location, int parts, GLenum type, size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, parts, type, type != GL_FLOAT, sizeof(Vertex), reinterpret_cast<void*>(offset));
    };
    describe(0, 2, GL_FLOAT, offsetof(Vertex, position));
    describe(1, 2, GL_FLOAT, offsetof(Vertex, uv));
    describe(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
    describe(3, 1, GL_FLOAT, offsetof(Vertex, w));
}

}

void Device::Start() {
    if (started_) return;
    Window::RequireContext();
    MakeBuffers();
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDisable(GL_DITHER);
    started_ = true;
}

unsigned Device::NewFramebuffer(const Texture& texture) {
    const GLuint name = texture.Bind();
    GLuint framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, name, 0);
    return framebuffer;
}

void Device::Clear(const Surface& surface, Color color) {
    Use(surface);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Device::Upload(const Surface& surface, std::span<const Vertex> vertices) {
    Use(surface);
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
}

void Device::Draw(const Surface& surface, const Texture& texture, const Material& material,
                  const std::optional<Clipping>& clipping, size_t first, size_t count) {
    const bool soft = clipping && (clipping->softness != Vec2{} || clipping->radius > 0);
    const Program& program = UseProgram(material.shader, soft);
    const float up = IsTopDown(surface) ? -1 : 1;
    glUniform4f(program.view, 2 / surface.size.x, 2 * up / surface.size.y, -1, -up);
    if (material.shader == Shader::Dissolve) {
        glActiveTexture(GL_TEXTURE1);
        (material.second ? *material.second : texture).Bind();
        glActiveTexture(GL_TEXTURE0);
        glUniform1f(program.blend, Clamp01(material.blend));
    }
    texture.Bind();
    Switch(GL_BLEND, material.shader != Shader::Opaque || soft);
    Switch(GL_SCISSOR_TEST, clipping.has_value());
    if (clipping) Clip(surface, *clipping, program);
    glDrawElements(GL_TRIANGLES, count * 6, GL_UNSIGNED_SHORT, reinterpret_cast<void*>(first * 6 * sizeof(uint16_t)));
}

void Device::Copy(const Surface& from, const Surface& to) {
    Use(to);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.framebuffer);
    const int top = IsTopDown(from) == IsTopDown(to) ? to.pixels.y : 0;
    glBlitFramebuffer(0, 0, from.pixels.x, from.pixels.y, 0, to.pixels.y - top, to.pixels.x, top, GL_COLOR_BUFFER_BIT,
                      GL_LINEAR);
}

void Device::Colour(const std::array<unsigned, 3>& planes, const Surface& to) {
    Use(to);
    static const GLuint program = Compile("", wholeSurface, filmPixels);
    glUseProgram(program);
    constexpr const char* samplers[] = {"first", "second", "third"};
    for (int plane = 2; plane >= 0; --plane) {  // the first one's unit stays the current one
        glUniform1i(glGetUniformLocation(program, samplers[plane]), plane);
        glActiveTexture(GL_TEXTURE0 + plane);
        glBindTexture(GL_TEXTURE_2D, planes[size_t(plane)]);
    }
    glDisable(GL_BLEND);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

void Device::Blur(const Texture& from, const Surface& to, Vec2 sigma, Color ink) {
    Use(to);
    static const GLuint program = Compile("", wholeSurface, blurPixels);
    glUseProgram(program);
    glUniform2f(glGetUniformLocation(program, "sigma"), sigma.x / from.Width(), sigma.y / from.Height());
    glUniform4f(glGetUniformLocation(program, "ink"), ink.r, ink.g, ink.b, ink.a);
    from.Bind();
    glDisable(GL_BLEND);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

}
