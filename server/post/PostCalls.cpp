// Messages, news and notices.

#include "server/calls/Call.h"
#include "server/cards/Cards.h"
#include "server/post/Notices.h"
#include "server/post/PostBox.h"

namespace serving {

namespace {

// Each handler makes its own PostBox for the calling player, so nothing is kept between calls but
// what the database holds.
Json GetMessageList(Call& call) { return PostBox(call.Me()).List(); }
Json TakeAttachment(Call& call) { return PostBox(call.Me()).Take(call.Param<int64_t>(0)); }
Json TakeAttachmentAll(Call& call) { return PostBox(call.Me()).TakeAll(); }
Json PullNoticeMessage(Call& call) { return Notices(call.content); }

// The second step for an attachment with a choice: takeAttachment tells the client that there is a
// card to choose, and this call brings the answer, the message first and the card's code second.
Json TakeAttachmentSelectItem(Call& call) {
    return PostBox(call.Me()).TakeChoice(call.Param<int64_t>(0), call.Param<int>(1));
}

// Takes only the version out of the notices and puts it beside the events that are running.
Json GetGMEventInfo(Call& call) {
    return Json::Object(
        {{"gmEventList", EnhancingEvent::Running(call)}, {"version", Notices(call.content)["version"]}});
}

Json Delete(Call& call) {
    PostBox(call.Me()).Delete(call.Param<int64_t>(0));
    return {};
}

Json GetNewsData(Call& call) { return call.content.List("news"); }
Json GetNoticePopupData(Call& call) { return call.content.List("update-notices"); }

// Neither handler marked For::Anyone asks for call.Me(); it should stay so as long as the mark is
// there.
const Calls postCalls{
    {"PostBox.getMessageList", GetMessageList},
    {"PostBox.takeAttachment", TakeAttachment},
    {"PostBox.takeAttachmentAll", TakeAttachmentAll},
    {"PostBox.takeAttachmentSelectItem", TakeAttachmentSelectItem},
    {"PostBox.delete", Delete},
    {"PostBox.pullNoticeMessage", PullNoticeMessage},
    {"Promotion.getGMEventInfo", GetGMEventInfo, Calls::For::Anyone},
    {"Promotion.getNewsData", GetNewsData},
    {"Promotion.getNoticePopupData", GetNoticePopupData, Calls::For::Anyone},
};

}

}
