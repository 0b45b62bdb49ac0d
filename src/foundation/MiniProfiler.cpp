#include "foundation/MiniProfiler.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"

namespace Ext {

static PerProcess<uint64_t> resetTimeMs = 0;

std::string MiniProfiler::Data::ToString() const {
    return Format("N:{0}, T:{1}, L:{2}, C:{3}", no, timeMs, latencyMs, callCount);
}

void MiniProfiler::ResetEnvironment() { resetTimeMs = Time::Milliseconds(); }
uint32_t MiniProfiler::GetTimeMs() { return uint32_t(Time::Milliseconds() - resetTimeMs); }

void MiniProfiler::Open(std::string tag, int capacity, uint32_t leastLatencyMs) {
    Tag = std::move(tag);
    LeastLatencyMs = leastLatencyMs;
    slices_.emplace(capacity);
    writing_.reset();
    lastNo_ = -1;
}

void MiniProfiler::Ready(int no) {
    if (!IsOpened()) return;
    startMs_ = GetTimeMs();
    if (writing_) return;
    lastNo_ = std::max(no, lastNo_ + 1);
    writing_ = Data{lastNo_, startMs_};
}

void MiniProfiler::Check() {
    if (!writing_ || !IsOpened()) return;
    writing_->latencyMs += GetTimeMs() - startMs_;
    ++writing_->callCount;
}

void MiniProfiler::Next() {
    const std::optional<Data> slice = std::exchange(writing_, std::nullopt);
    if (IsOpened() && slice && slice->callCount > 0 && slice->latencyMs >= LeastLatencyMs) slices_->Add(*slice);
}

std::string MiniProfiler::ToString() const {
    if (!IsOpened()) return "TAG:null, COUNT:0\r\n";
    std::string text = Format("TAG:{0}, COUNT:{1}\r\n", Tag, slices_->Count());
    for (int index = 0; const Data& slice : *slices_) text += Format("IDX:{0}, {1}\r\n", index++, slice.ToString());
    return text;
}

void MiniProfilerGroup::Open(std::string groupTag, const std::vector<std::string>& tags,
                             const std::vector<int>& capacities, uint32_t leastLatencyMs) {
    groupTag_ = std::move(groupTag);
    startDate_ = DateTime::UtcNow();
    timelineNo_ = 0;
    Pause = false;
    profilers_.assign(tags.size(), {});
    for (size_t i = 0; i < tags.size(); ++i) profilers_[i].Open(tags[i], capacities.at(i), leastLatencyMs);
}

void MiniProfilerGroup::Next() {
    if (Pause) return;
    for (MiniProfiler& profiler : profilers_) profiler.Next();
    ++timelineNo_;
}

void MiniProfilerGroup::SetLeastLatencyAll(uint32_t milliseconds) {
    for (MiniProfiler& profiler : profilers_) profiler.LeastLatencyMs = milliseconds;
}

int MiniProfilerGroup::FindIndex(std::string_view tag) const {
    const auto found = std::ranges::find(profilers_, tag, &MiniProfiler::Tag);
    return found == profilers_.end() ? -1 : int(found - profilers_.begin());
}

std::string MiniProfilerGroup::ToString() const {
    std::string text = Format("GROUPTAG:{0}, DATE:{1}\r\n", groupTag_, startDate_);
    for (int index = 0; const MiniProfiler& profiler : profilers_)
        text += Format("PROFILER:{0}\r\n{1}", index++, profiler.ToString());
    return text + "END\r\n";
}

MiniProfilerGroup::Timeline MiniProfilerGroup::BuildTimeline() const {
    Timeline timeline;
    for (size_t column = 0; column < profilers_.size(); ++column) {
        timeline.resize(std::max(timeline.size(), size_t(profilers_[column].LastNo() + 1)),
                        Timeline::value_type(profilers_.size()));
        for (const MiniProfiler::Data& slice : profilers_[column].Slices()) timeline[size_t(slice.no)][column] = slice;
    }
    return timeline;
}

std::string MiniProfilerGroup::ToCsv(const Timeline& timeline, bool isEraseEmptyColumns) const {
    if (profilers_.empty()) return "null";
    std::string text = Format("\"{0}_{1}\"", groupTag_, startDate_);
    std::vector<size_t> columns;
    for (size_t column = 0; column < profilers_.size(); ++column) {
        const auto holdsOne = [column](const auto& row) { return row.at(column).has_value(); };
        if (isEraseEmptyColumns && std::ranges::none_of(timeline, holdsOne)) continue;
        columns.push_back(column);
        text += Format(",NO.{0},\"{1}\",{2}", column, profilers_[column].Tag, profilers_[column].Slices().Count());
    }
    for (int no = 0; const auto& row : timeline) {
        text += Format("\r\n{0}", no++);
        for (const size_t column : columns) {
            const auto& slice = row.at(column);
            text += slice ? Format(",{0},{1},{2}", slice->timeMs, slice->latencyMs, slice->callCount) : ",,,";
        }
    }
    return text + "\r\n";
}

std::vector<MiniProfilerGroup::LatencyReport> MiniProfilerGroup::BuildLatencyReport(uint32_t cutLineMs) const {
    std::vector<LatencyReport> report;
    for (int profiler = 0; profiler < std::ssize(profilers_); ++profiler)
        for (int index = -1; const MiniProfiler::Data& slice : profilers_[size_t(profiler)].Slices())
            if (++index; slice.latencyMs > cutLineMs) report.push_back({profiler, index, slice});
    std::ranges::sort(report, {}, [](const LatencyReport& entry) {
        return std::tuple(-int64_t(entry.data.latencyMs), entry.data.no, entry.profilerIndex);
    });
    return report;
}

std::string MiniProfilerGroup::ToLatencyReportText(const std::vector<LatencyReport>& report) const {
    std::string text = "LATENCY_REPORT\r\n";
    for (int rank = 0; const auto& [profiler, index, slice] : report)
        text += Format("RANK:{0}, TAG:{1}, LATENCY:{2}, {{P:{3}, I:{4}, {5}}}\r\n", rank++,
                       profilers_.at(size_t(profiler)).Tag, slice.latencyMs, profiler, index, slice.ToString());
    return text;
}

}
