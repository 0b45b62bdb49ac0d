/*
 * Builds a term's bounds from dates or Unix milliseconds, shifting them by offset seconds.
 */
#include "world/schema/Term.h"

namespace Ext {

void Term::Set(DateTime start, DateTime end, int startOffset, int endOffset) {
    // Kept in a local until the end is computed, so a throwing AddSeconds changes nothing.
    const DateTime first = start == DateTime() ? DateTime::MinValue() : start.AddSeconds(startOffset);
    endAt_ = end == DateTime() ? DateTime::MaxValue() : end.AddSeconds(endOffset);
    startAt_ = first;
    startOffset_ = startOffset;
    endOffset_ = endOffset;
}

void Term::Set(UnixMs start, UnixMs end, int startOffset, int endOffset) {
    // Null becomes DateTime(), an open bound; 0 stays a real time.
    const auto date = [](UnixMs time) { return time ? TimeExtension::MsToDateTime(*time) : DateTime(); };
    Set(date(start), date(end), startOffset, endOffset);
}

std::string Term::ToString() const { return "{startAt:" + startAt_.ToString() + ", endAt:" + endAt_.ToString() + "}"; }

}
