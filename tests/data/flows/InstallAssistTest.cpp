/*
 * Plays the install flows for a song, an artist pack and live photos through their popups: the
 * question, the gauge and, if need be, the failure. The flows report to one callback that appends
 * to results, so its length tells how many have ended and its values how. The fixture first
 * removes the chosen song's files, to leave something to download, and network.type decides which
 * question the player meets.
 */
#include "app/view/popups/InstallAssist.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "client/NetworkControl.h"
#include "data/AssetPathControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/music/MusicControl.h"
#include "features/stage/GameControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "orrery/scene/Frame.h"
#include "tests/support/FullDisk.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Contains;

namespace {

struct Installer : Session {
    Installer() : Session({.start = Start::Tables}) {
        // InstallMusicAssist::Open is given no song, so the selection made here decides which one
        // is installed.
        GameControl::SetSelectedMusicCode(song->Code());
        for (const auto& path : song->InstallPaths()) WWWFile::RemoveFile(path->FilePath());
    }
    ~Installer() {
        Settings::Unset("network.type");
        NetworkControl::CheckDownloadable = false;
    }

    void Answer(const std::string& popup, const std::string& button) { Tap(popup + "/Frame/Foot/" + button); }
    // Reads the full gauge before the flow ends and takes it away; nobody taps its Ok. It waits
    // for results to be no longer empty, so it suits the first flow of a case that reports. After
    // an earlier result it would not wait at all.
    void AwaitFullGauge() {
        WaitFor("Popup_Gauge/Frame/Foot/Ok");
        CHECK(TextOf("Popup_Gauge/Messages").c_str() == Contains("100 %"));
        WaitUntil([&] { return !results.empty(); }, "the end of the flow");
        CHECK_FALSE(LoadingIndicator::IsOne());
    }

    const Ptr<MusicEntry> song = std::prev(MusicControl::Map().end())->second;
    std::vector<bool> results;
    const InstallAssist::Callback note = [this](bool isInstalled) { results.push_back(isInstalled); };
};

}

TEST_CASE_FIXTURE(Installer, "a song is installed after one question, and never asked for again") {
    InstallMusicAssist::Open(note);
    Advance(0.5f);
    CHECK(TextOf("Item").c_str() == Contains(song->MusicName().c_str()));
    // The blank in front matters: without it a size such as 10.0 MB would match too.
    CHECK_FALSE(TextOf("Item/Size").c_str() == Contains(" 0.0 MB"));
    Answer("Popup_Download_Confirm", "Ok");
    AwaitFullGauge();
    for (const auto& path : song->InstallPaths()) CHECK(path->IsInstalled());

    const std::string sound = song->SoundDownloadPath->FilePath();
    // Set back so that a renewed time can be seen. The second Open answers at once, with no popup,
    // and still gives the installed file a fresh write time.
    Files::SetWriteTime(sound, DateTime(2020, 1, 1));
    InstallMusicAssist::Open(note);
    CHECK(results == std::vector{true, true});
    CHECK(Files::WriteTime(sound).Year() > 2020);
}

TEST_CASE_FIXTURE(Installer, "whichever question the player declines, the caller hears of it") {
    // On wifi the player is asked about the download itself, on mobile or without a connection
    // about that first. Each refusal reports one false, hence three.
    for (const auto& [network, popup] : {std::pair{"wifi", "Popup_Download_Confirm"},
                                         {"mobile", "Popup_Exception_2Btn"},
                                         {"none", "Popup_Exception_2Btn"}}) {
        Settings::Set("network.type", network);
        InstallMusicAssist::Open(note);
        Answer(popup, "Cancel");
    }
    CHECK(results == std::vector{false, false, false});

    Settings::Set("network.type", "mobile");
    NetworkControl::CheckDownloadable = true;  // streamed: the connection is all that matters
    InstallMusicAssist::Open(note);
    Answer("Popup_Exception_2Btn", "Ok");
    // The fourth entry, after the three refusals. It is true although nothing was downloaded, as
    // the next check shows.
    CHECK(results.at(3));
    CHECK_FALSE(song->SoundDownloadPath->IsInstalled());
}

TEST_CASE_FIXTURE(Installer, "a download that breaks off says what to mend, and can be tried again") {
    // Optional so that the disk can be freed in the middle of the case. The case runs once for
    // each SUBCASE, and when the line is at fault the reset further down does nothing.
    std::optional<FullDisk> disk;
    const char* mends = "connection";
    SUBCASE("the line") { Server().Next(".ogg", {.cut = true}); }
    SUBCASE("the disk") {
        disk.emplace();
        mends = "free some space";
    }
    InstallMusicAssist::Open(note);
    Answer("Popup_Download_Confirm", "Ok");
    WaitFor("Popup_Gauge_Failed/Messages");
    CHECK(TextOf("Popup_Gauge_Failed/Messages").c_str() == Contains(mends));
    disk.reset();
    CHECK_FALSE(Sees("Popup_Gauge/Frame"));
    // What had arrived before the break must not stay behind, or it could pass for the whole
    // sound.
    CHECK_FALSE(Files::Exists(song->SoundDownloadPath->FilePath()));

    // Ok on the failure leads back to the first question, so both are answered again. The failed
    // attempt itself reports nothing, which is why results ends with a single true.
    Answer("Popup_Gauge_Failed", "Ok");
    Answer("Popup_Download_Confirm", "Ok");
    AwaitFullGauge();
    CHECK(results == std::vector{true});
}

TEST_CASE_FIXTURE(Installer, "leaving the gauge stops the download") {
    // Holds the sound back for a minute, so the gauge is surely still open when it is left.
    Server().Next(".ogg", {.delayMs = 60'000});
    InstallMusicAssist::Open(note);
    Popup::Focused()->OnOk();
    Frame::Run();  // the pilot would wait for the stalled request
    Popup::Focused()->OnBack();
    CHECK(results == std::vector{false});
    // The stalled request is dropped, not waited for: the count falls to 0 without the minute
    // having to pass.
    WaitUntil([] { return WWWFile::GetLoadWaitCount() == 0; }, "the transfers to stop");
    CHECK_FALSE(song->SoundDownloadPath->IsInstalled());
}

TEST_CASE_FIXTURE(Installer, "an artist pack brings its voices and signatures; an unknown one needs nothing") {
    const auto& [code, pack] = *ArtistPackDataControl::Map().begin();
    InstallArtistPackAssist::Open(code, note);
    Advance(0.5f);
    CHECK(Sees("Item/Voices"));
    Answer("Popup_Download_Confirm", "Ok");
    AwaitFullGauge();
    CHECK(pack->GetVoiceList(VoiceControl::VoiceType::Lobby_Ready).at(0)->IsInstalled());
    CHECK_FALSE(Files::List(AssetControl::PATH_FOLDER_IMAGE_SIGNATURE).empty());

    // Neither call brings up a popup. The installed pack and the unknown code -5 both report true
    // at once, which makes three with the first.
    InstallArtistPackAssist::Open(code, note);
    InstallArtistPackAssist::Open(-5, note);
    CHECK(results == std::vector{true, true, true});
}

TEST_CASE_FIXTURE(Installer, "live photos are stored reversed") {
    Server().Next("photo.mp4", {.body = "film"});
    const auto photo = AssetPathControl::ToVideoReversePath(Server().Address() + "/media/photo.mp4?v=1",
                                                            AssetControl::PATH_FOLDER_LIVETHEME_VIDEO, "1");
    InstallLiveThemeAssist::Open({photo}, note);
    Answer("Popup_Notice_2Btn", "Ok");
    AwaitFullGauge();
    // The bytes of "film" back to front: the file is turned round after the download, so it
    // differs from what was served.
    CHECK(Files::Read(photo->FilePath()) == "mlif");
}
