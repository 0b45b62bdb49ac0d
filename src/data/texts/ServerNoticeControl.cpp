#include "data/texts/ServerNoticeControl.h"

#include "client/Client.h"
#include "client/records/LobbyRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/ServerText.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Term.h"

namespace kestrava {

namespace {

struct TickerLine {
    bool IsDue(DateTime now) const {
        return DisplayTerm.Contains(now) && now - LastShowTime > TimeSpan::FromMinutes(data->intervalTime);
    }

    Ptr<SimpleNotice> data;
    Term DisplayTerm;
    DateTime LastShowTime;
};

struct Ticker {
    OrderedMap<int16_t, TickerLine> Map;
    std::vector<TickerLine*> ServerNoticeListKR, ServerNoticeListEN;
};

PerRun<std::optional<Ticker>> ticker;

}

void ServerNoticeControl::Open() {
    Close();
    ticker.emplace();
}

void ServerNoticeControl::Close() {
    ticker.reset();
    Client::noticeVersion = 0;
}

bool ServerNoticeControl::IsOpened() { return ticker.has_value(); }

void ServerNoticeControl::Receive(const Notices& notices, int version) {
    if (version != Client::noticeVersion) SetData(notices);
    SetServerNoticeVersion(version);
}

void ServerNoticeControl::SetServerNoticeVersion(int version) {
    if (ticker) Client::noticeVersion = version;
}

void ServerNoticeControl::SetData(const Notices& notices) {
    if (!ticker) return;
    ticker->Map.clear();
    for (const Ptr<SimpleNotice>& notice : notices) try {
            ticker->Map.try_emplace(notice->code, TickerLine{notice, *TypeUtility::ToTerm(*notice)});
        } catch (const std::exception& error) {
            Log::Warning(std::string("a line of the ticker: ") + error.what());
        }
    UpdateDisplayList();
}

void ServerNoticeControl::UpdateDisplayList() {
    if (!ticker) return;
    ticker->ServerNoticeListKR.clear();
    ticker->ServerNoticeListEN.clear();
    for (auto& [code, line] : ticker->Map) {
        if (!line.data->isEnable) continue;
        if (!line.data->commentKR.empty()) ticker->ServerNoticeListKR.push_back(&line);
        if (!line.data->commentEN.empty()) ticker->ServerNoticeListEN.push_back(&line);
    }
}

std::string ServerNoticeControl::GetServerNotice() {
    if (!ticker) return {};
    const bool isKorean = LocaleControl::LanguageCode() == Language::koKR;
    const DateTime now = TimeControl::CurrentTime();
    for (TickerLine* line : isKorean ? ticker->ServerNoticeListKR : ticker->ServerNoticeListEN) {
        if (!line->IsDue(now)) continue;
        line->LastShowTime = now;
        const ServerText text(isKorean ? line->data->commentKR : line->data->commentEN);
        return FormatOrLog(text.Shown(), TimeControl::TimeOfDay(line->DisplayTerm.EndAt()));
    }
    return {};
}

}
