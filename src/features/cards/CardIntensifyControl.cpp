#include "features/cards/CardIntensifyControl.h"

namespace kestrava {

void IntensifyEventControl::Open(double probability, double priceRate) {
    const auto row = New<IntensifyEventData>();
    row->probabilityRate = probability;
    row->priceRate = priceRate;
    Storage<int16_t, IntensifyEventData>::Open({row}, [](const IntensifyEventData& event) { return event.code; });
    TableControl::Open();
}

}
