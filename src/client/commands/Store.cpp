#include "client/commands/Store.h"

namespace kestrava {

Call Store::isAvailablePopupStore(OnReply<> callback, const Codes& popupStoreCodeList,
                                  Delegate<void(int, int)> availableListener) {
    using Values = std::map<std::string, int16_t>;
    const auto onReply = [=](const NetworkHandler& handle, const Values& values) {
        for (int index = 0; const int16_t code : popupStoreCodeList) {
            if (const auto found = values.find(std::to_string(code)); found != values.end())
                availableListener(index, found->second);
            ++index;
        }
        callback(handle);
    };
    return Wire("Store", "isAvailablePopupStore", AssetIgnore).Ask<Values>(onReply, popupStoreCodeList);
}

}
