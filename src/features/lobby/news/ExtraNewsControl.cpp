#include "features/lobby/news/ExtraNewsControl.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

ExtraNewsEntry::ExtraNewsEntry(Ptr<ExtraNewsData> row)
    : TableEntry(std::move(row)), DisplayTerm(*TypeUtility::ToTerm(*model, 5, -5)) {}

void ExtraNewsEntry::SetYear(DateTime now) {
    const auto thisYear = [&](DateTime time) {
        return DateTime(now.Year(), time.Month(), time.Day(), time.Hour(), time.Minute(), time.Second());
    };
    DisplayTerm.Set(thisYear(DisplayTerm.StartAt()), thisYear(DisplayTerm.EndAt()));
}

Ptr<ExtraNewsEntry> ExtraNewsControl::GetExtraNews() {
    const DateTime now = TimeControl::CurrentTime();
    for (const auto& [code, news] : Map()) {
        if (news->model->targetLanguage != LocaleControl::LanguageCode()) continue;
        try {
            news->SetYear(now);
            if (news->IsDisplayed(now)) return news;
        } catch (const std::out_of_range& error) {
            Log::Warning(Format("the yearly news {0}: {1}", code, error.what()));
        }
    }
    return nullptr;
}

}
