# The kinds of target that the project is made of.

# Each kind of node has an init() with the arguments of its create(), which hides that of its base on purpose.
# std::stable_sort itself calls what Debian 12's library marks as deprecated.
function(strict_warnings target)
  target_compile_options(${target} PRIVATE
    -Wall -Wextra -Wpedantic -Wshadow -Wno-missing-field-initializers -Wno-overloaded-virtual
    -Wno-deprecated-declarations -Werror)
endfunction()

# precompiled(name DEPENDS lib...) compiles cmake/precompiled/name.h once, for all targets that ask for it.
# Reading these headers again would take most of the time of each source file.
function(precompiled name)
  cmake_parse_arguments(ARG "" "" "DEPENDS" ${ARGN})
  file(CONFIGURE OUTPUT precompiled_${name}.cpp CONTENT "")
  add_library(precompiled_${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/precompiled_${name}.cpp)
  target_link_libraries(precompiled_${name} PRIVATE ${ARG_DEPENDS})
  target_precompile_headers(precompiled_${name} PRIVATE ${PROJECT_SOURCE_DIR}/cmake/precompiled/${name}.h)
  strict_warnings(precompiled_${name})
endfunction()

# module(name [PRECOMPILED headers] [DEPENDS lib...]) makes a library of the sources in this folder and in
# its sub-folders by subject. These are its include roots, and only what stands under DEPENDS can be
# included from it: an include against the direction of the layers does not compile.
function(module name)
  cmake_parse_arguments(ARG "" "PRECOMPILED" "DEPENDS" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
  list(TRANSFORM sources REPLACE "/[^/]*$" "" OUTPUT_VARIABLE folders)
  list(REMOVE_DUPLICATES folders)
  add_library(${name} STATIC ${sources})
  target_include_directories(${name} PUBLIC ${folders})
  target_link_libraries(${name} PUBLIC ${ARG_DEPENDS})
  if(ARG_PRECOMPILED)
    target_precompile_headers(${name} REUSE_FROM precompiled_${ARG_PRECOMPILED})
  endif()
  strict_warnings(${name})
endfunction()

# test_suite(name [DEPENDS lib...]) makes one test program of the sources in
# this folder; every test case in it runs as a process of its own.
function(test_suite name)
  cmake_parse_arguments(ARG "" "" "DEPENDS" ${ARGN})
  file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
  add_executable(${name} ${sources})
  target_include_directories(${name} PRIVATE ${CMAKE_CURRENT_SOURCE_DIR})
  target_link_libraries(${name} PRIVATE ${ARG_DEPENDS} test_main)
  target_precompile_headers(${name} REUSE_FROM precompiled_tests)
  strict_warnings(${name})
  gtest_discover_tests(${name} DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 PROPERTIES TIMEOUT 300)
endfunction()

# benchmark_suite(name [DEPENDS lib...]) makes one program of the measurements
# in this folder. Only the target "bench" builds and runs it: ./check --bench
add_custom_target(bench)

function(benchmark_suite name)
  cmake_parse_arguments(ARG "" "" "DEPENDS" ${ARGN})
  file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
  add_executable(${name} EXCLUDE_FROM_ALL ${sources})
  target_link_libraries(${name} PRIVATE ${ARG_DEPENDS} benchmark::benchmark_main)
  strict_warnings(${name})
  add_custom_target(run_${name} COMMAND ${name} USES_TERMINAL)
  add_dependencies(bench run_${name})
endfunction()
