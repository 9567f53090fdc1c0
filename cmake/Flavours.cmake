# Compiler settings of the four flavours that CMakePresets.json names.
set(FLAVOUR release CACHE STRING "release, check, threads or fuzz")

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)

# No fused multiply-add: one seed must give one run in every flavour.
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers -g1 -ffp-contract=off
                    -ffile-prefix-map=${CMAKE_SOURCE_DIR}=.)
file(STRINGS compile_flags.txt definitions REGEX "^-D")  # The file serves clangd.
list(TRANSFORM definitions REPLACE "^-D" "")
add_compile_definitions(${definitions})
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS compile_flags.txt)

if(FLAVOUR STREQUAL "release")
  add_compile_options(-O2)
  add_compile_definitions(NDEBUG)
elseif(FLAVOUR STREQUAL "check")
  add_compile_options(-O0 -Werror -fsanitize=address,undefined -fno-sanitize=null,alignment,object-size,vptr,pointer-overflow
                      -fno-sanitize-recover=all)
  add_compile_definitions(_GLIBCXX_ASSERTIONS)
  add_link_options(-fsanitize=address,undefined)
elseif(FLAVOUR STREQUAL "threads")
  add_compile_options(-O0 -fsanitize=thread)
  add_link_options(-fsanitize=thread)
elseif(FLAVOUR STREQUAL "fuzz")
  add_compile_options(-O1 -fsanitize=fuzzer-no-link,address,undefined -fno-sanitize=vptr,function -fno-sanitize-recover=all)
  add_link_options(-fsanitize=address,undefined)
else()
  message(FATAL_ERROR "There is no flavour named ${FLAVOUR}.")
endif()

# With these settings every checkout on a machine shares one cache, precompiled headers included.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1
      CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

set(COMMON_HEADERS <algorithm> <array> <atomic> <chrono> <cmath> <coroutine> <cstdint> <functional> <map> <memory> <mutex>
    <optional> <span> <stdexcept> <string> <string_view> <typeinfo> <unordered_map> <variant> <vector>
    <glm/glm.hpp> <glm/gtc/quaternion.hpp>)

# Makes the target `name`, which owns a precompiled header of the remaining arguments.
function(add_precompiled_headers name)
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_BINARY_DIR}/${name}.cpp)
  target_precompile_headers(${name} PRIVATE ${ARGN})
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.gch.sum
       CONTENT "${CMAKE_CXX_COMPILER_VERSION} ${FLAVOUR} ${ARGN}")
endfunction()

function(use_precompiled_headers target name)
  if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
    target_compile_options(${name} PRIVATE -fpch-preprocess)
    target_compile_options(${target} PRIVATE -fpch-preprocess)
    target_precompile_headers(${target} REUSE_FROM ${name})
  endif()
endfunction()

add_precompiled_headers(common_headers ${COMMON_HEADERS})

# Gives, for the files below src/, batches that each include a few neighbours. Most of a small file's time goes into
# the headers that it shares with them, so this builds three times as fast. The price: a name that is private to a
# file must still be unique in its directory. The includes are relative, so that checkouts share their cache.
function(batches_of sources result)
  set(most_in_a_batch 8)
  set(names "")
  set(batches "")
  foreach(source IN LISTS sources)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR}/src)
    cmake_path(GET source PARENT_PATH directory)
    math(EXPR count_${directory} "${count_${directory}} + 1")
    math(EXPR number "(${count_${directory}} - 1) / ${most_in_a_batch}")
    list(APPEND names ${directory}/${number})
    string(APPEND includes_${directory}/${number} "#include \"${source}\"\n")
  endforeach()
  list(REMOVE_DUPLICATES names)
  foreach(name IN LISTS names)
    file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/batches/${name}.cpp CONTENT "${includes_${name}}")
    list(APPEND batches ${CMAKE_BINARY_DIR}/batches/${name}.cpp)
  endforeach()
  set(${result} ${batches} PARENT_SCOPE)
endfunction()
