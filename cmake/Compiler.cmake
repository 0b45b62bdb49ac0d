# How everything is compiled, and the two kinds of target that there are.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_CXX_COMPILER_LAUNCHER ccache)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})

# Records are filled with designated initialisers that name only what matters.
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers -pthread -fpch-preprocess)
add_link_options(-fuse-ld=mold -pthread)
include_directories(${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR})

set(SANITIZERS "" CACHE STRING "For the test build: address,undefined")
if(SANITIZERS)
    add_compile_options(-O0 -g1 -fsanitize=${SANITIZERS} -fno-sanitize-recover=all)    # -O1 compiles four times slower
    add_link_options(-fsanitize=${SANITIZERS})
else()
    add_compile_options(-O2 -Wno-restrict)               # g++ 12 sees overlaps in std::string that are not there
endif()

file(CONFIGURE OUTPUT standard_headers.cpp CONTENT "")
add_library(standard_headers OBJECT ${CMAKE_BINARY_DIR}/standard_headers.cpp)
target_precompile_headers(standard_headers PRIVATE
    <algorithm> <array> <atomic> <charconv> <chrono> <cmath> <coroutine> <deque> <filesystem> <functional> <list> <map>
    <memory> <mutex> <optional> <set> <span> <string> <string_view> <unordered_map> <utility> <variant> <vector>)

# All sources below `folder` but those that match `except` and a program's main.cpp: a new file needs no line anywhere.
function(kestrava_sources result folder except)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/${folder}/*.cpp)
    list(FILTER found EXCLUDE REGEX "/main\\.cpp$")
    if(except)
        list(FILTER found EXCLUDE REGEX "/(${except})")
    endif()
    set(${result} ${found} PARENT_SCOPE)
endfunction()

# Linked as objects: an archive would drop the classes that only layouts name.
function(kestrava_library name)
    cmake_parse_arguments(arg "" "FROM;ONLY;EXCEPT" "USES" ${ARGN})
    kestrava_sources(sources ${arg_FROM} "${arg_EXCEPT}")
    list(FILTER sources INCLUDE REGEX "/${arg_ONLY}")
    add_library(${name}_objects OBJECT EXCLUDE_FROM_ALL ${sources} ${CMAKE_BINARY_DIR}/standard_headers.cpp)
    target_link_libraries(${name}_objects PRIVATE ${arg_USES})
    target_precompile_headers(${name}_objects REUSE_FROM standard_headers)
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE $<TARGET_OBJECTS:${name}_objects> ${arg_USES})
endfunction()

function(kestrava_program name)
    cmake_parse_arguments(arg "" "FROM" "MAIN;USES" ${ARGN})
    list(GET arg_MAIN 0 first)
    cmake_path(ABSOLUTE_PATH first)
    if(NOT EXISTS ${first})
        return()
    endif()
    if(arg_FROM)
        kestrava_sources(sources ${arg_FROM} "")
    endif()
    add_executable(${name} ${arg_MAIN} ${sources})
    target_link_libraries(${name} PRIVATE ${arg_USES})
    target_precompile_headers(${name} REUSE_FROM standard_headers)
endfunction()
