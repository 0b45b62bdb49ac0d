#pragma once

#include "foundation/Prelude.h"

namespace Ext {

/// Not used by this game. Two, three or four values that travel together: `Tuple<int, float>{1, 0.5f}._2`.
template <class... T>
struct Tuple;

template <class T1, class T2>
struct Tuple<T1, T2> {
    T1 _1;
    T2 _2;
};

template <class T1, class T2, class T3>
struct Tuple<T1, T2, T3> {
    T1 _1;
    T2 _2;
    T3 _3;
};

template <class T1, class T2, class T3, class T4>
struct Tuple<T1, T2, T3, T4> {
    T1 _1;
    T2 _2;
    T3 _3;
    T4 _4;
};

}
