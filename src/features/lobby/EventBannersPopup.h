#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// The banners of the events that are running.
class EventBannersPopup : public Popup {};

}
