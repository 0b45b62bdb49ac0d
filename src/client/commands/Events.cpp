#include "client/commands/Events.h"

namespace kestrava {

namespace {

struct ComebackResponse {
    Ptr<ComebackStatus> status;
    Rewards take;
    RECORD(status, take)
};

}

Call Attendance::comebackAttendanceGetAndTake(OnReply<Ptr<ComebackStatus>, Rewards> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const ComebackResponse& reply) {
        callback(handle, reply.status, reply.take);
    };
    return Wire("Attendance", "comebackAttendanceGetAndTake").Ask<ComebackResponse>(onReply);
}

}
