#include "orrery/draw/Renderer.h"

#include "orrery/base/Log.h"
#include "orrery/base/SortInPlace.h"

namespace orrery {

namespace {

std::vector<Pass*>& passes = *new std::vector<Pass*>;  // outlives every pass
int drawCalls = 0;
int quads = 0;

}

Pass::~Pass() { Renderer::Remove(*this); }

void Renderer::Add(Pass& pass) {
    Remove(pass);
    passes.push_back(&pass);
}

void Renderer::Remove(Pass& pass) { std::erase(passes, &pass); }

void Renderer::Draw(Batch& batch) {
    SortInPlace(passes, [](const Pass* a, const Pass* b) { return a->Depth() < b->Depth(); });
    size_t first = 0;
    for (size_t i = 1; i < passes.size(); ++i)
        if (passes[i]->CoversAll()) first = i;

    batch.Clear(background);
    for (size_t i = first; i < passes.size(); ++i) {
        try {
            passes[i]->Draw(batch);
        } catch (...) {
            Log::Caught("drawing");
        }
        batch.SetMaterial({});
        batch.SetClipping({});
    }
    batch.Flush();
    drawCalls = batch.DrawCalls();
    quads = batch.Quads();
}

int Renderer::DrawCalls() { return drawCalls; }
int Renderer::Quads() { return quads; }

}
