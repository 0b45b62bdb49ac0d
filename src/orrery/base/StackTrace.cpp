#include "orrery/base/StackTrace.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <elf.h>
#include <execinfo.h>
#include <fcntl.h>
#include <span>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace orrery {

namespace {

thread_local StackTrace ofThrow;

/// The file of this program, or null.
const char* MapProgram() {
    const int file = open("/proc/self/exe", O_RDONLY | O_CLOEXEC);
    struct stat about{};
    if (file < 0 || fstat(file, &about) != 0) return nullptr;
    void* const bytes = mmap(nullptr, size_t(about.st_size), PROT_READ, MAP_PRIVATE, file, 0);
    close(file);
    return bytes == MAP_FAILED ? nullptr : static_cast<const char*>(bytes);
}

/// Our own functions stand only in the table for debuggers. The program lies in memory where that says.
const char* FindFunction(uintptr_t place) {
    static const char* const program = MapProgram();
    if (!program) return nullptr;
    const auto* const header = reinterpret_cast<const Elf64_Ehdr*>(program);
    const auto* const sections = reinterpret_cast<const Elf64_Shdr*>(program + header->e_shoff);
    for (int i = 0; i < header->e_shnum; ++i) {
        if (sections[i].sh_type != SHT_SYMTAB) continue;
        const char* const names = program + sections[sections[i].sh_link].sh_offset;
        const auto* const symbols = reinterpret_cast<const Elf64_Sym*>(program + sections[i].sh_offset);
        for (size_t s = 0; s < sections[i].sh_size / sizeof(Elf64_Sym); ++s)
            if (ELF64_ST_TYPE(symbols[s].st_info) == STT_FUNC && place - symbols[s].st_value < symbols[s].st_size)
                return names + symbols[s].st_name;
    }
    return nullptr;
}

std::string Describe(void* call) {
    const char* name = FindFunction(uintptr_t(call) - 1);  // it is where the call returns to
    Dl_info library{};
    if (!name && dladdr(call, &library)) name = library.dli_sname ? library.dli_sname : library.dli_fname;
    if (!name) return "unknown";
    const std::unique_ptr<char, decltype(&std::free)> plain(abi::__cxa_demangle(name, nullptr, nullptr, nullptr),
                                                            std::free);
    return plain ? plain.get() : name;
}

}

StackTrace StackTrace::Here() {
    StackTrace trace;
    trace.count_ = backtrace(trace.calls_.data(), int(trace.calls_.size()));
    return trace;
}

StackTrace StackTrace::OfThrow() { return ofThrow; }

std::string StackTrace::ToString() const {
    static std::unordered_map<void*, std::string> known;
    std::string text;
    for (void* const call : std::span(calls_).first(size_t(count_))) {
        const auto [entry, isNew] = known.try_emplace(call);
        if (isNew) entry->second = Describe(call);
        text.append(entry->second).append("\n");
    }
    return text;
}

}

/// Every `throw` comes through here, those of the standard library too.
extern "C" void __cxa_throw(void* thrown, std::type_info* type, void (*destroy)(void*)) {
    using Throw = void (*)(void*, std::type_info*, void (*)(void*));
    static const Throw original = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    orrery::ofThrow = orrery::StackTrace::Here();
    original(thrown, type, destroy);
    __builtin_unreachable();
}
