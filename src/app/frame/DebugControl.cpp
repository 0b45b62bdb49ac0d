#include "app/frame/DebugControl.h"

#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "data/AssetControl.h"
#include "data/VersionControl.h"
#include "data/WWWFile.h"
#include "foundation/OrreryPath.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/time/Time.h"

#include <sys/utsname.h>

namespace kestrava {

namespace {

PerProcess<DateTime> firstOpenedAt;
PerProcess<uint64_t> firstOpenedMs = 0;

float Megabytes(int64_t bytes) { return float(bytes) / 1024 / 1024; }

std::string DeviceLine() {
    utsname system{};
    uname(&system);
    return Format("* version:{0}, os:{1}, device:{2}, type:Desktop, name:{3}",
                  VersionControl::VersionStringDevelopment(), system.sysname, system.machine, system.nodename);
}

std::string AssetLine() {
    return Format("* asset:{0}, i:{1}", VersionControl::VersionClientApi(), AssetControl::InstalledAssetVersion());
}

std::string UserLine() {
    const std::string user = Preferences::GetString("User_Id");
    return "* user:" + (user.empty() ? "null" : user);
}

std::string CacheLines() {
    const Ref<WWWFile::RamCache> cache = WWWFile::RamCacheMap();
    std::string lines =
        Format("* wwwfile.ramcache size:{0} MB, count:{1}, commited:{2}", cache ? Megabytes(cache->WeightCurrent()) : 0,
               cache ? cache->Count() : 0, cache ? cache->CommitCount() : 0);
    int solos = WWWFile::GetLoadWaitCount();
    for (int worker = 0; const int count : WWWFile::GetWorkerLoadCounts()) {
        lines += Format("\r\n* wwwfile.worker[{0}]:{1}, count:{2}", worker++, count > 0 ? "Run" : "Sleep", count);
        solos -= count;
    }
    return lines + Format("\r\n* wwwfile.worker(solo):{0}", solos);
}

constexpr std::string (*circumstances[])() = {
    [] { return Format("* date(utc):{0}", DateTime::UtcNow()); },
    DeviceLine,
    AssetLine,
    [] { return Format("* scene:{0}", NameOf(SceneControl::SceneId)); },
    UserLine,
    [] { return Format("* playtime:{0} sec", float(Time::Milliseconds() - firstOpenedMs) * 0.001f); },
    [] { return Format("* restart:{0}", Restart::Generation()); },
    CacheLines,
};

}

void DebugControl::Open() {
    Close();
    isOpened_ = true;
    if (firstOpenedAt == DateTime()) {
        firstOpenedAt = DateTime::UtcNow();
        firstOpenedMs = Time::Milliseconds();
    }
    Log::Written.Add(Method<&LogCallback>());
}

void DebugControl::Close() {
    if (std::exchange(isOpened_, false)) Log::Written.Remove(Method<&LogCallback>());
}

Path DebugControl::ErrorLogFilePath() {
    return Format("{0}/kv_error.{1:yyyy.M.d.H.m.s}.txt", OrreryPath::TempPath(), firstOpenedAt);
}

// Nothing in here may be logged, not even its failure.
void DebugControl::LogCallback(Log::Level type, const std::string& log) {
    static PerRun<bool> isWriting;
    if (type == Log::Level::Info || ErrorLogLimit < 1 || std::exchange(isWriting, true)) return;
    try {
        Files::Append(ErrorLogFilePath(), GetErrorComment(log, Log::origin.ToString(), type));
    } catch (const std::exception&) {
        // The line has been printed all the same, and the next one tries again.
    }
    isWriting = false;
}

std::string DebugControl::GetErrorComment(const std::string& log, const std::string& stackTrace, Log::Level type) {
    if (ErrorLogLimit < 1) return "";
    --ErrorLogLimit;
    static constexpr std::array levels{"Error", "Assert", "Warning", "Log", "Exception"};
    std::string record =
        Format("\r\n----------\r\n* state:{0}\r\n* log:{1}\r\n* callstack:", levels.at(size_t(type)), log);
    for (int index = -1; const std::string& call : Strings::Split(stackTrace, '\n'))
        if (++index; !call.empty()) record += Format("\r\n    [{0}] {1}", index, call);
    for (const auto line : circumstances) {
        try {
            record += "\r\n" + line();
        } catch (const std::exception&) {
            // What can't be read now is left out: the rest may explain why.
        }
    }
    return record + "\r\n";
}

void DebugControl::CaptureWWWFileRamUsage() {
    const Ref<WWWFile::RamCache> cache = WWWFile::RamCacheMap();
    if (!cache) return;
    std::string report = Format("count:{0}/{1}, weight:{2}/{3} MB\n", cache->Count(), cache->Capacity(),
                                Megabytes(cache->WeightCurrent()), Megabytes(cache->WeightCapacity()));
    for (int index = 0; const auto& entry : cache->Entries())
        report +=
            Format("{0}[{1}, r:{2}]:{3}\n", entry->RefCount > 0 ? "c" : "u", index++, entry->RefCount, entry->Key);
    Log::Info(report);
}

}
