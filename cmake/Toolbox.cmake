# What the build file is written with: compiler settings, one library per layer, one test program per layer.

find_program(CCACHE ccache)
if(CCACHE)
  # Shared by all checkouts on the machine: paths count from the checkout, and the precompiled headers are
  # known by what went into them (see precompile_headers).
  foreach(language C CXX)
    set(CMAKE_${language}_COMPILER_LAUNCHER
      env CCACHE_BASEDIR=${CMAKE_CURRENT_SOURCE_DIR} CCACHE_NOHASHDIR=1
      CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1 CCACHE_IGNOREHEADERS=CMakeFiles CCACHE_SLOPPINESS=time_macros,include_file_mtime,include_file_ctime
      CCACHE_MAXSIZE=20G ${CCACHE})
  endforeach()
endif()

# Libraries that only point at their objects: nothing is copied when one of them changes.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")

function(set_up_compiler)
  # Without the header's own path, which differs in each checkout.
  set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE> PARENT_SCOPE)
  if(FUZZ)
    add_compile_options(-fsanitize=address,undefined,float-cast-overflow,fuzzer-no-link -fno-sanitize-recover=all
                        -fno-sanitize=vptr -ffile-prefix-map=${CMAKE_SOURCE_DIR}/=)
    return()
  endif()
  set(warnings -w)  # they are for the tests' build: what else a stronger optimiser suspects never stops ./run
  if(CMAKE_BUILD_TYPE STREQUAL Debug)
    set(warnings -Wall -Wextra -Werror -Wnon-virtual-dtor -Wno-missing-field-initializers -Wno-dangling-else
                 -Wno-overloaded-virtual -Wno-inconsistent-missing-override)
  endif()
  add_compile_options(${warnings} -ffile-prefix-map=${CMAKE_SOURCE_DIR}/=)
  if(SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
  endif()
  find_program(MOLD mold)
  if(MOLD)
    add_link_options(-fuse-ld=mold)
  endif()
endfunction()

# All that these headers of ours include, and they themselves.
function(find_included_headers result)
  set(found ${ARGN})
  set(unread ${ARGN})
  while(unread)
    set(included)
    foreach(header ${unread})
      file(STRINGS ${header} lines REGEX "^#include \"")
      list(TRANSFORM lines REPLACE "^#include \"([^\"]+)\".*" "${CMAKE_SOURCE_DIR}/\\1")
      list(APPEND included ${lines})
    endforeach()
    list(REMOVE_DUPLICATES included)
    list(REMOVE_ITEM included ${found})
    list(APPEND found ${included})
    set(unread ${included})
  endwhile()
  set(${result} ${found} PARENT_SCOPE)
endfunction()

# One precompiled header for `target`, of the base headers and those given. Its checksum file tells the compile cache
# which headers are in it; the file is written when the build is configured, so a changed header configures anew.
function(precompile_headers target)
  file(GLOB headers CONFIGURE_DEPENDS Engine/Base/*.h Engine/Math/*.h)
  list(PREPEND headers ${CMAKE_SOURCE_DIR}/cmake/Standard.h)
  list(TRANSFORM ARGN PREPEND ${CMAKE_SOURCE_DIR}/cmake/ OUTPUT_VARIABLE more)
  list(APPEND headers ${more})
  target_precompile_headers(${target} PRIVATE ${headers})
  find_included_headers(headers ${headers})
  set(sum "${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_BUILD_TYPE} ${SANITIZE}")
  foreach(header ${headers})
    file(SHA256 ${header} hash)
    string(APPEND sum " ${hash}")
  endforeach()
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${headers})
  string(SHA256 sum "${sum}")
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx.pch.sum CONTENT ${sum})
endfunction()

# Headers are found through a folder that holds a link to each layer the target may use: an include that
# points upwards doesn't compile.
function(see_layers target scope)
  foreach(layer ${ARGN})
    set(view ${CMAKE_BINARY_DIR}/layers/${layer})
    file(MAKE_DIRECTORY ${view})
    if(NOT EXISTS ${view}/${layer})
      file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${layer} ${view}/${layer} SYMBOLIC)
    endif()
    target_include_directories(${target} ${scope} ${view})
  endforeach()
endfunction()

# Those in the `list` of sources that match the pattern become the objects of `target`, which take their place in it:
# they can have another precompiled header.
function(compile_apart target list pattern)
  set(rest ${${list}})
  set(apart ${rest})
  list(FILTER apart INCLUDE REGEX ${pattern})
  list(REMOVE_ITEM rest ${apart})
  add_library(${target} OBJECT ${apart})
  set(${list} ${rest} $<TARGET_OBJECTS:${target}> PARENT_SCOPE)
endfunction()

# add_layer(Classes USES Engine Platform LIBRARIES …): all sources below Classes/ as one library. Those in the folders
# after SCENES have the headers of scenes precompiled, too.
function(add_layer layer)
  cmake_parse_arguments(ARG "" "" "USES;LIBRARIES;PRECOMPILED;SCENES" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${layer}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/(main|NoDeveloperTools)\\.cpp$")
  if(ARG_SCENES)
    list(JOIN ARG_SCENES "|" folders)
    compile_apart(${layer}Scenes sources "/${layer}/(${folders})/")
    see_layers(${layer}Scenes PRIVATE ${layer} ${ARG_USES})
    target_link_libraries(${layer}Scenes PRIVATE ${ARG_USES} ${ARG_LIBRARIES})
    precompile_headers(${layer}Scenes StandardScenes.h)
  endif()
  add_library(${layer} STATIC ${sources})
  see_layers(${layer} PUBLIC ${layer} ${ARG_USES})
  target_link_libraries(${layer} PUBLIC ${ARG_USES} ${ARG_LIBRARIES})
  precompile_headers(${layer} ${ARG_PRECOMPILED})
endfunction()

# The folders in Classes/ stand in an order, too: an include that points upwards stops the build.
function(keep_folders_in_order layer)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${layer}/*.h ${layer}/*.cpp)
  set(stamp ${CMAKE_BINARY_DIR}/${layer}.order)
  add_custom_command(OUTPUT ${stamp}
    COMMAND ${CMAKE_SOURCE_DIR}/cmake/upward-includes
    COMMAND ${CMAKE_COMMAND} -E touch ${stamp}
    DEPENDS ${files} cmake/upward-includes
    COMMENT "Looking for includes that point upwards")
  add_custom_target(${layer}Order DEPENDS ${stamp})
  add_dependencies(${layer} ${layer}Order)
endfunction()

# For code full of templates that only tests run: it compiles twice as fast without the sanitizer for undefined behaviour.
function(compile_quickly target)
  if(SANITIZE)
    target_compile_options(${target} PRIVATE -fno-sanitize=undefined)
  endif()
endfunction()

# The test program of one layer, from all sources below Tests/<layer>/. CTest runs it in as many PARTS side by side.
# Tests in the folder GAMES have the stages of games precompiled, too.
function(add_layer_tests layer)
  cmake_parse_arguments(ARG "" "PARTS;GAMES" "USES;PRECOMPILED" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS Tests/${layer}/*.cpp)
  if(NOT sources)
    return()
  endif()
  set(program ${layer}Tests)
  if(ARG_GAMES)
    compile_apart(${layer}GameTests sources "/Tests/${layer}/${ARG_GAMES}/")
    see_layers(${layer}GameTests PRIVATE Tests)
    target_link_libraries(${layer}GameTests PRIVATE ${ARG_USES} GTest::gtest GTest::gmock)
    compile_quickly(${layer}GameTests)
    precompile_headers(${layer}GameTests StandardTests.h StandardGameTests.h)
  endif()
  list(APPEND sources ${CMAKE_SOURCE_DIR}/Tests/Engine/Files/TemporaryFolder.cpp)
  list(REMOVE_DUPLICATES sources)  # the engine's tests have it already
  add_executable(${program} ${sources} Tests/KeptLog.cpp)
  see_layers(${program} PRIVATE Tests)
  target_link_libraries(${program} PRIVATE ${ARG_USES} GTest::gtest_main GTest::gmock)
  compile_quickly(${program})
  precompile_headers(${program} StandardTests.h ${ARG_PRECOMPILED})
  if(NOT ARG_PARTS)
    set(ARG_PARTS 1)
  endif()
  foreach(part RANGE 1 ${ARG_PARTS})
    math(EXPR index "${part} - 1")
    set(name ${layer})
    if(ARG_PARTS GREATER 1)
      set(name ${layer}${part})
    endif()
    add_test(NAME ${name} COMMAND ${program} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    # No test needs a sound card, nor threads of the graphics driver: some still ended while leaks were looked for,
    # which now and then broke off a program whose tests had all passed.
    set_tests_properties(${name} PROPERTIES
      ENVIRONMENT "GTEST_BRIEF=1;GTEST_TOTAL_SHARDS=${ARG_PARTS};GTEST_SHARD_INDEX=${index}")
  endforeach()
endfunction()

# The programs <Name>Benchmark from Benchmarks/<Name>.cpp, for the release build. Each build compiles them, none links them
# unasked.
function(add_benchmarks)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  file(GLOB sources CONFIGURE_DEPENDS Benchmarks/*.cpp)
  add_library(Benchmarks OBJECT ${sources})
  see_layers(Benchmarks PRIVATE Benchmarks)
  target_link_libraries(Benchmarks PRIVATE ${ARG_USES})
  precompile_headers(Benchmarks)
  foreach(source ${sources})
    cmake_path(GET source STEM name)
    add_executable(${name}Benchmark EXCLUDE_FROM_ALL $<FILTER:$<TARGET_OBJECTS:Benchmarks>,INCLUDE,/${name}\\.cpp>)
    target_link_libraries(${name}Benchmark PRIVATE ${ARG_USES})
  endforeach()
endfunction()

# add_fuzz_target(Answers SOURCES … USES Classes): the program AnswersFuzz from Tests/Fuzz/Answers.cpp, in the fuzz build
# alone. The others only compile it.
function(add_fuzz_target name)
  cmake_parse_arguments(ARG "" "" "SOURCES;USES" ${ARGN})
  add_library(${name}Fuzzed OBJECT Tests/Fuzz/${name}.cpp)
  see_layers(${name}Fuzzed PRIVATE Tests)
  target_link_libraries(${name}Fuzzed PRIVATE ${ARG_USES})
  if(FUZZ)
    add_executable(${name}Fuzz $<TARGET_OBJECTS:${name}Fuzzed> ${ARG_SOURCES})
    see_layers(${name}Fuzz PRIVATE Tests)
    target_link_libraries(${name}Fuzz PRIVATE ${ARG_USES} -fsanitize=address,undefined,fuzzer)
  endif()
endfunction()

# The shared library that an app loads, from all that `layers` have. Players get it without the developers' tools.
function(add_phone_library name)
  list(TRANSFORM ARGN REPLACE "(.+)" "$<TARGET_OBJECTS:\\1>" OUTPUT_VARIABLE objects)
  foreach(layer ${ARGN})
    if(TARGET ${layer}Scenes)
      list(APPEND objects $<TARGET_OBJECTS:${layer}Scenes>)
    endif()
  endforeach()
  if(NOT DEVELOPER_TOOLS)
    list(TRANSFORM objects REPLACE "(.+)" "$<FILTER:\\1,EXCLUDE,/DeveloperTools/Unreleased/>")
    list(APPEND objects Classes/DeveloperTools/NoDeveloperTools.cpp)
  endif()
  add_library(${name} SHARED ${objects})
  target_link_libraries(${name} PRIVATE ${ARGN})  # for the libraries that they use
  foreach(layer ${ARGN})
    target_include_directories(${name} INTERFACE $<TARGET_PROPERTY:${layer},INTERFACE_INCLUDE_DIRECTORIES>)
  endforeach()
endfunction()

# Runs Tests/Java in a Java VM that checks how the phone's library uses it.
function(add_java_test library)
  file(GLOB sources CONFIGURE_DEPENDS Tests/Java/*.java)
  set(classes ${CMAKE_BINARY_DIR}/java)
  add_custom_command(OUTPUT ${classes}/built
    COMMAND ${Java_JAVAC_EXECUTABLE} -d ${classes} ${sources}
    COMMAND ${CMAKE_COMMAND} -E touch ${classes}/built
    DEPENDS ${sources})
  add_library(bridgetest MODULE Tests/Java/BridgeTest.cpp ${classes}/built)
  target_link_libraries(bridgetest PRIVATE ${library})
  add_test(NAME Java COMMAND ${Java_JAVA_EXECUTABLE} -Xcheck:jni -Djava.library.path=${CMAKE_BINARY_DIR}
    -cp ${classes} com.easyndk.classes.BridgeTest)
  set_tests_properties(Java PROPERTIES FAIL_REGULAR_EXPRESSION "WARNING;FATAL")
  if(SANITIZE)
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} -print-file-name=libclang_rt.asan-x86_64.so
      OUTPUT_VARIABLE sanitizer OUTPUT_STRIP_TRAILING_WHITESPACE)
    set_tests_properties(Java PROPERTIES  # the VM handles some signals itself and leaks by design
      ENVIRONMENT "LD_PRELOAD=${sanitizer};ASAN_OPTIONS=handle_segv=0:detect_leaks=0")
  endif()
endfunction()
