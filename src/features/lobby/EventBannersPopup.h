#pragma once

#include "app/view/Popup.h"

namespace kestrava {

/// The banners of the events that are running.
class EventBannersPopup : public Popup {};

}
