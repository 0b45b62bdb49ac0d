#pragma once

#include "features/signin/FormAssist.h"

namespace kestrava {

/// Changes the address with which a member signs in. No screen opens it.
class ChangeEmailAssist : public FormAssist<ChangeEmailAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ChangeEmailAssist::Ask); }

private:
    void Ask();
    void Send();
    void OnAnswered(int code);
};

/// Changes a member's password. No screen opens it.
class ChangePasswordAssist : public FormAssist<ChangePasswordAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ChangePasswordAssist::Ask); }

private:
    void Ask();
    void Send();
    void OnAnswered(int code);
};

}
