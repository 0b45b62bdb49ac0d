#include "app/frame/TestPlayHome.h"

#include "client/Client.h"
#include "foundation/Setting.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a test play shares the settings and the timing with the player, and nothing else") {
    Session::Server();  // for the home of the tests
    const Path settings = Folders::Home() / "settings.ini";
    Files::Write(settings, "[test]\nword = shared");
    Client::SetUserObjectID(7);
    Setting::SetNoteSync(2);
    Preferences::Save();
    {
        const TestPlayHome home;
        CHECK(Settings::Text("test.word") == "shared");
        CHECK(Setting::NoteSync() == 2);
        CHECK(Client::userObjectID() == 0);
        Client::SetUserObjectID(8);
        Setting::SetCalibration(0.05f);
        Preferences::Save();
        Files::Delete(settings);
    }
    Preferences::Reload();
    CHECK(Client::userObjectID() == 7);
    CHECK(Setting::Calibration() == 0.05f);
}
