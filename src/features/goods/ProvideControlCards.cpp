#include "features/goods/ProvideControl.h"

#include "foundation/NotBuilt.h"

namespace kestrava {

std::vector<Ptr<CardItem>> ProvideControl::CollectCards(const Data&) { return {}; }
void ProvideControl::AddCardPack_Normal(const Data&, const std::string&) { NotBuilt("Cards"); }
void ProvideControl::AddCardPack_Premium(const Data&, const std::string&) { NotBuilt("Cards"); }
void ProvideControl::AddCardPack_Year(const Data&, const std::string&) { NotBuilt("Cards"); }
void ProvideControl::AddCardPack_Special(const Data&, const std::string&) { NotBuilt("Cards"); }
void ProvideControl::AddCardPack_Material(const Data&, const std::string&) { NotBuilt("Cards"); }

}
