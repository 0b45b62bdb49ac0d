#pragma once

#include "client/records/Reward.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// Goods and how many: "Diamonds ×100". Tickets are told apart by the letter of their grade.
std::string NameOfGoods(PaymentCategory category, std::optional<int> quantity, const std::string& grade = {});
/// The picture that stands for tickets and collected things. Absent for currencies and packs, which have skins.
Ptr<DownloadPath> PictureOfGoods(PaymentCategory category, int ticketCode = 0);
/// What was granted, each kind once.
std::vector<std::string> NamesOfGoods(const Rewards& granted);

}
