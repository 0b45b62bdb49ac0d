# How everything is compiled, and the two kinds of target that there are.

include(cmake/Batches.cmake)

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_CXX_COMPILER_LAUNCHER ccache)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})

set(KIND release CACHE STRING "release for the player, checked for the tests, quick for trying things out")

add_compile_options(-pthread -fno-pie -Wall -Wextra)
if(NOT KIND STREQUAL release)  # a player's compiler may be newer, and find something new
    add_compile_options(-Werror)
endif()
# Records are filled with designated initialisers that name only what matters.
add_compile_options(-Wno-missing-field-initializers -Wno-missing-designated-field-initializers)
# The standard library sets off the first two in its own headers; the third matters only on Windows.
add_compile_options(-Wno-deprecated-declarations -Wno-delete-non-abstract-non-virtual-dtor -Wno-mismatched-tags)
add_link_options(-fuse-ld=mold -pthread -no-pie)
include_directories(${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})

if(KIND STREQUAL checked)
    # The checks that are left out treble the code; the processor still catches a null pointer.
    set(sanitizers -fsanitize=address,undefined -fno-sanitize=null,alignment,pointer-overflow,function)
    add_compile_options(-O0 -g1 ${sanitizers} -fno-sanitize-recover=all)  # -O1 compiles four times slower
    add_link_options(${sanitizers})
elseif(KIND STREQUAL quick)
    add_compile_options(-O0 -D_GLIBCXX_ASSERTIONS)
else()
    add_compile_options(-O2)
endif()

# Precompiled for all sources, from files of the system alone. CMake's own way writes the checkout's path into commands
# and result, and another checkout would find nothing in the compiler's cache.
set(standard_headers algorithm array atomic charconv chrono cmath coroutine deque filesystem functional list map memory
    mutex optional set span string string_view unordered_map utility variant vector)
list(TRANSFORM standard_headers REPLACE "(.+)" "-include;\\1")
get_directory_property(options COMPILE_OPTIONS)
add_custom_command(OUTPUT standard_headers.pch DEPFILE standard_headers.d VERBATIM
    COMMENT "Precompiling the standard headers"
    COMMAND ${CMAKE_CXX_COMPILER} ${CMAKE_CXX20_STANDARD_COMPILE_OPTION} ${options}
            -Xclang -fno-pch-timestamp -fpch-instantiate-templates ${standard_headers}
            -x c++-header /usr/include/stdint.h -MD -MF standard_headers.d -MT standard_headers.pch -o standard_headers.pch)
add_custom_target(standard_headers DEPENDS standard_headers.pch)

function(kestrava_use_standard_headers target)
    get_target_property(sources ${target} SOURCES)
    set_source_files_properties(${sources} PROPERTIES OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/standard_headers.pch)
    set(wanted $<NOT:$<BOOL:$<TARGET_PROPERTY:DISABLE_PRECOMPILE_HEADERS>>>)
    target_compile_options(${target} PRIVATE "$<${wanted}:SHELL:-include-pch standard_headers.pch>")
    add_dependencies(${target} standard_headers)
endfunction()

# All sources below `folder` but those that match `except` and a program's main.cpp: a new file needs no line anywhere.
function(kestrava_sources result folder except)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${PROJECT_SOURCE_DIR}/${folder}/*.cpp)
    list(FILTER found EXCLUDE REGEX "/main\\.cpp$")
    if(except)
        list(FILTER found EXCLUDE REGEX "^(${except})")
    endif()
    set(${result} ${found} PARENT_SCOPE)
endfunction()

# Linked as objects: an archive would drop the classes that only layouts name.
function(kestrava_library name)
    cmake_parse_arguments(arg "" "FROM;ONLY;EXCEPT" "USES" ${ARGN})
    kestrava_sources(sources ${arg_FROM} "${arg_EXCEPT}")
    list(FILTER sources INCLUDE REGEX "^${arg_ONLY}")
    kestrava_batches(batches ${name} ${sources})
    add_library(${name}_objects OBJECT EXCLUDE_FROM_ALL ${batches})
    target_link_libraries(${name}_objects PRIVATE ${arg_USES})
    kestrava_use_standard_headers(${name}_objects)
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE $<TARGET_OBJECTS:${name}_objects> ${arg_USES})
endfunction()

function(kestrava_program name)
    cmake_parse_arguments(arg "" "" "MAIN;USES" ${ARGN})
    add_executable(${name} ${arg_MAIN})
    target_link_libraries(${name} PRIVATE ${arg_USES})
    kestrava_use_standard_headers(${name})
endfunction()
