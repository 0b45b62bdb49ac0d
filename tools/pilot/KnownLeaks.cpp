// For the leak check of every test and tool.

// Graphics drivers and font libraries keep their caches until the process ends.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libgallium\nleak:libEGL\nleak:libLLVM\nleak:libfontconfig\nleak:libpango\n"
           "leak:librsvg\nleak:libglib\nleak:libSDL\n";
}
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
