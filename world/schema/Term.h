#pragma once

#include "world/schema/TimeExtension.h"

namespace Ext {

/// The time during which something is shown. Both bounds belong to it; one that is not given is open.
/// Offsets are seconds that move a bound.
class Term {
public:
    using UnixMs = std::optional<int64_t>;

    Term() = default;
    Term(DateTime start, DateTime end, int startOffset = 0, int endOffset = 0) {
        Set(start, end, startOffset, endOffset);
    }
    Term(UnixMs start, UnixMs end, int startOffset = 0, int endOffset = 0) { Set(start, end, startOffset, endOffset); }

    void Set(DateTime start, DateTime end, int startOffset = 0, int endOffset = 0);
    void Set(UnixMs start, UnixMs end, int startOffset = 0, int endOffset = 0);

    DateTime StartAt() const { return startAt_; }
    DateTime EndAt() const { return endAt_; }
    int ClientStartOffsetMinute() const { return startOffset_; }  // seconds, in spite of the names
    int ClientEndOffsetMinute() const { return endOffset_; }

    bool IsFuture(DateTime now) const { return now < startAt_; }
    bool IsOld(DateTime now) const { return now > endAt_; }
    bool Contains(DateTime now) const { return !IsFuture(now) && !IsOld(now); }
    /// Whether it has a bound at all.
    bool IsValid() const { return startAt_ != DateTime::MinValue() || endAt_ != DateTime::MaxValue(); }

    std::string ToString() const;

private:
    DateTime startAt_ = DateTime::MinValue();
    DateTime endAt_ = DateTime::MaxValue();
    int startOffset_ = 0;
    int endOffset_ = 0;
};

namespace TypeUtility {

/// That of a table row or wire record. It is shared, since its holders see it move by `Set`.
template <class Timing>
Ptr<Term> ToTerm(const Timing& row, int startOffset = 0, int endOffset = 0) {
    return New<Term>(Term::UnixMs(row.timeStartAt), Term::UnixMs(row.timeEndAt), startOffset, endOffset);
}

}

}
