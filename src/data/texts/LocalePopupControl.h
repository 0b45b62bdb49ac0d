#pragma once

#include "foundation/Prelude.h"

#include <string>

namespace kestrava {

struct LocalePopupData;

/// The texts of the standard popups, from the downloaded table.
class LocalePopupControl {
public:
    class Data {
    public:
        explicit Data(Ptr<LocalePopupData> model) : model_(std::move(model)) {}

        int Code() const;
        std::string Icon() const;
        std::string Title() const;
        // Empty when there are not that many.
        std::string GetMessage(int index) const;
        std::string GetButton(int index) const;

    private:
        Ptr<LocalePopupData> model_;
    };

    static void Open();
    static void Close();
    static bool IsOpened();
    static Ptr<Data> Find(int code);  // absent while it is closed
};

}
