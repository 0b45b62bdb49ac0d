#pragma once

#include "client/records/Reward.h"

namespace kestrava {

/// Goods and how many: "Diamonds ×100". Tickets are told apart by the letter of their grade.
std::string NameOfGoods(PaymentCategory category, std::optional<int> quantity, const std::string& grade = {});
/// What was granted, each kind once.
std::vector<std::string> NamesOfGoods(const Rewards& granted);

}
