#pragma once

#include "data/WWWFile.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Files.h"
#include "orrery/draw/Picture.h"
#include "server/LocalServer.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

/// The loader with an empty disk, and a server that serves what it is told.
struct Downloads {
    Downloads() { stage->Add<Ext::CoroutineTaskManager>(); }
    ~Downloads() {
        Ext::WWWFile::Terminate();
        Server().Reset();
        std::filesystem::remove_all(folder);
    }

    static serving::LocalServer& Server() {
        static serving::LocalServer server({.time = serving::LocalServer::testTime});
        return server;
    }
    static std::string Url(const std::string& name) { return Server().Address() + "/media/test/" + name; }
    static size_t Fetches(const std::string& name) { return Server().Requests("/media/test/" + name).size(); }
    /// For the next request of that name only.
    static std::string Serve(const std::string& name, serving::Mishap answer) {
        Server().Next("/media/test/" + name, std::move(answer));
        return Url(name);
    }
    static std::string Png(int width) { return orrery::Picture(width, 2, {200, 0, 0, 255}).EncodePng(); }

    std::string File(const std::string& name) const { return folder / name; }

    static void RunUntil(const std::function<bool()>& condition) {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::minutes(1);
        while (!condition() && std::chrono::steady_clock::now() < limit) {
            Ext::WWWFile::Update();
            Frames(1);
        }
        REQUIRE(condition());
    }
    /// Until no transfer and no file job is left, and all who waited have heard.
    static void Settle() {
        RunUntil([] { return Ext::WWWFile::GetLoadWaitCount() == 0 && !orrery::Time::IsHalted(); });
        Ext::WWWFile::Update();
        Frames(2);
    }

    const Stage stage;
    const LogLines log;
    const orrery::Path folder = orrery::Folders::Home() / "downloads";
};
