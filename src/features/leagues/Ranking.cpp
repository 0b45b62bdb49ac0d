#include "features/leagues/Ranking.h"

#include "features/player/UserControl.h"

namespace kestrava {

int Ranking::Score() const {
    int total = 0;
    for (const Record& record : Records) total += record.Score;
    return total;
}

bool Ranking::IsMe() const {
    return UserControl::IsOpened() && User->objectID == UserControl::ObjectID() &&
           User->nickname == UserControl::Nickname();
}

}
