/*
 * Gives the sign-in tests a session that starts with the tables loaded and, by default, with the
 * sample player of a week. Its helpers chain the steps that several tests share: signing in and
 * waiting for the answer, replacing the text of a field, and walking through the creation of a
 * maker account. The creation steps build on each other: naming, describing and confirming must
 * come in that order, as each begins on the screen where the one before ended.
 */
#pragma once

#include "app/view/popups/Popup.h"
#include "features/signin/LoginControl.h"
#include "orrery/base/files/Preferences.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

namespace kestrava {

/// A session in which accounts are made, changed and left.
struct Signing : Session {
    explicit Signing(std::optional<serving::Sample> player = serving::Sample::Week)
        : Session({.start = Start::Tables, .player = player}) {}
    /// A new process on this device, with nobody signed in.
    void StartAgain() {
        // The player's data goes first, then preferences and logins are read anew, so nothing that
        // was only in memory outlives the call.
        UserControl::Close();
        Preferences::Reload();
        StoredLogins::Reload();
    }
    /// The player of a week, in a session without a sample.
    void SignInAsWeekling() {
        const serving::Credentials guest = serving::LocalServer::CredentialsOf(serving::Sample::Week);
        Answers<int, Rewards> login;
        LoginControl::Login(AuthProvider::GUEST, SNSPlatformType::NONE, guest.userID, guest.password, false, login);
        Await(login);
    }
    void BecomeMember() {
        SignInAsWeekling();
        Answers<int, Rewards> change;
        LoginControl::ChangeAuth(AuthProvider::MEMBERSHIP, "orrin@example.com", "secret1", change);
        Await(change);
    }
    int LoginAuto() {
        Answers<int, Rewards> login;
        LoginControl::LoginAuto(login);
        return std::get<int>(Await(login));
    }
    void Fill(const std::string& field, const std::string& text) {
        Tap(field);
        // Selects what the field holds so that Backspace clears it. Without this the text would be
        // added to an earlier entry.
        Shortcut('a');
        Press(Key::Backspace);
        Type(text);
    }
    /// Presses OK until the flow has answered.
    template <class... T>
    auto Agree(Answers<T...>& answers) {
        // Ends after at most 40 rounds of half a second, 20 seconds in all. Await then gives the
        // answer or deals with its absence.
        for (int popups = 0; popups < 40 && answers.IsEmpty(); ++popups) {
            Advance(0.5f);
            // A focused popup can still be hidden, and it gets no OK until it shows.
            if (const Ref<Popup> popup = Popup::Focused(); popup && !popup->Object().IsHidden()) popup->OnOk();
        }
        return Await(answers);
    }
    /// From the choice between a new account and one that exists.
    void MakeTolvanAccount() {
        BeginTolvanAccount();
        ConfirmTolvanAccount();
    }
    void BeginTolvanAccount() {
        NameTolvanAccount();
        DescribeTolvanAccount();
    }
    void NameTolvanAccount() {
        Tap("Foot/Create");
        Tap("Foot/Ok");
        Fill("Input2", "orrin01");
        Fill("Input3", "pass-word1");
        Fill("Input4", "pass-word1");
        Tap("Foot/Ok");
    }
    void DescribeTolvanAccount() {
        Fill("Input5", "Orrin@Example.com");
        Fill("Input6", "orrin@example.com");
        // A tap on a wheel opens a panel, whose own Ok takes the entry on which it rests.
        for (const char* wheel : {"Pick0", "Pick1"}) {
            Tap(wheel);
            Tap("Panel/Ok");
        }
        Tap("Foot/Ok");
    }
    void ConfirmTolvanAccount() {
        WaitFor("Input7");
        CHECK(TextOf("Certificate").find("letters.txt") != std::string::npos);
        // The last letter's text is the code itself. The wait above comes first because back()
        // needs a letter to have arrived.
        Fill("Input7", Server().Letters().back().text);
        Tap("Foot/Ok");
    }
};

}
