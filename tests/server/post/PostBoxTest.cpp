/*
 * Checks that gifts attached to messages can be taken singly or all at once, and that messages
 * without one stay in the list.
 */
#include "tests/server/Wire.h"

TEST_CASE("a gift is taken once, and only by its owner") {
    LocalServer& server = FreshServer();
    Wire owner(server, Sample::New), other(server, Sample::Week);
    const Json gift = RowWith(owner.Result("PostBox.getMessageList"), "provideItem", 9);
    const std::vector<Json> taking{gift["objectID"], gift["isLimited"]};
    // The stranger tries first, while the gift is still there, so it can't be refused merely as
    // already taken.
    CHECK(other.Code("PostBox.takeAttachment", taking) < 0);
    CHECK(owner.Result("PostBox.takeAttachment", taking).Size() == 1);
    CHECK(owner.Code("PostBox.takeAttachment", taking) < 0);
}

TEST_CASE("taking all leaves only what has no gift") {
    Wire wire(FreshServer(), Sample::New);
    CHECK(wire.Result("PostBox.takeAttachmentAll").Size() > 0);
    const Json left = wire.Result("PostBox.getMessageList");
    CHECK(left.Size() == 2);
    for (const Json& message : left.Items()) CHECK(message["provideItem"].IsNull());
}
