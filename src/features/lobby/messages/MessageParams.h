#pragma once

#include "features/lobby/messages/MessageContentsPopup.h"
#include "features/lobby/messages/MessageItem.h"

namespace kestrava {

class MessageEntry;

// What the two popups show of a message.
MessageItem::Params RowOf(const MessageEntry& message);
MessageContentsPopup::Params ContentsOf(const MessageEntry& message);

}
