#pragma once

#include "foundation/containers/FastArray.h"
#include "orrery/base/time/DateTime.h"

#include <optional>

namespace Ext {

/// Not used by this game. For developers: how long a stretch of code takes in each slice of time, such as a frame. It
/// keeps the slow slices.
class MiniProfiler {
public:
    struct Data {
        int no = 0;
        uint32_t timeMs = 0;     // when the slice began
        uint32_t latencyMs = 0;  // of all its stretches
        int callCount = 0;

        std::string ToString() const;
        bool operator==(const Data&) const = default;
    };

    static void ResetEnvironment();  // times count from now
    static uint32_t GetTimeMs();

    std::string Tag;
    uint32_t LeastLatencyMs = 0;

    /// Begins afresh. One slice more than `capacity` throws.
    void Open(std::string tag, int capacity, uint32_t leastLatencyMs);
    void Close() { slices_.reset(); }  // while it is closed, measuring does nothing
    bool IsOpened() const { return slices_.has_value(); }

    void Ready(int no);  // a stretch begins; the first opens the slice
    void Check();        // it ends
    void Next();         // the slice ends

    const FixedValueArray<Data>& Slices() const { return slices_.value(); }  // throws while it is closed
    int LastNo() const { return lastNo_; }
    std::string ToString() const;

private:
    std::optional<FixedValueArray<Data>> slices_;
    std::optional<Data> writing_;
    uint32_t startMs_ = 0;
    int lastNo_ = -1;
};

/// Several of them that number their slices alike.
class MiniProfilerGroup {
public:
    /// For each slice number, what each profiler has kept of it.
    using Timeline = std::vector<std::vector<std::optional<MiniProfiler::Data>>>;

    struct LatencyReport {
        int profilerIndex, dataIndex;
        MiniProfiler::Data data;
    };

    bool Pause = false;

    /// One profiler for each tag, with the capacity of the same place.
    void Open(std::string groupTag, const std::vector<std::string>& tags, const std::vector<int>& capacities,
              uint32_t leastLatencyMs);
    void Close() { profilers_.clear(); }
    bool IsOpened() const { return !profilers_.empty(); }

    void Ready(int index) {
        if (!Pause && IsOpened()) profilers_.at(size_t(index)).Ready(timelineNo_);
    }
    void Check(int index) {
        if (!Pause && IsOpened()) profilers_.at(size_t(index)).Check();
    }
    void Next();
    void SetLeastLatencyAll(uint32_t milliseconds);
    int FindIndex(std::string_view tag) const;  // -1 when there is none

    std::string ToString() const;
    Timeline BuildTimeline() const;
    std::string ToCsv(const Timeline& timeline, bool isEraseEmptyColumns) const;
    /// The slices that took longer than that, the slowest first.
    std::vector<LatencyReport> BuildLatencyReport(uint32_t cutLineMs) const;
    std::string ToLatencyReportText(const std::vector<LatencyReport>& report) const;

private:
    std::string groupTag_;
    std::vector<MiniProfiler> profilers_;
    DateTime startDate_;
    int timelineNo_ = 0;
};

}
