# What makes the build fast where it is there, and strict everywhere.
set(SANITIZE "" CACHE STRING "Sanitizers to build with, such as address,undefined")

find_program(CCACHE ccache)
if(CCACHE)
  # Paths below the project are hashed relative to it, so every checkout shares one cache.
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1
    CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()
add_link_options(-Wl,--as-needed)  # the engine of the 3D die is loaded with the first die

# GCC 12 sees dangling references and uninitialized frames in correct coroutines.
add_compile_options(-Wall -Wextra -Werror -Wno-maybe-uninitialized -Wno-dangling-pointer -fpch-preprocess
  -Wno-subobject-linkage)  # of coroutines in files that compile together
add_compile_definitions(QT_NO_CAST_FROM_BYTEARRAY QT_NO_FOREACH)

if(SANITIZE)
  # Whatever they find ends the test. Qt compares empty lists by their null pointers.
  add_compile_options(-fsanitize=${SANITIZE} -fno-sanitize-recover=all -fno-omit-frame-pointer
    -fno-sanitize=vptr,nonnull-attribute)
  add_link_options(-fsanitize=${SANITIZE})
endif()

option(TOGETHER "Compile files of one folder together" ON)  # off for tools that look at each file

# Puts the target's source files into groups of this many for each folder.
function(compile_together target files many)
  set_target_properties(${target} PROPERTIES UNITY_BUILD ${TOGETHER} UNITY_BUILD_MODE GROUP)
  foreach(file ${files})
    get_filename_component(folder ${file} DIRECTORY)
    file(RELATIVE_PATH folder ${CMAKE_SOURCE_DIR} ${folder})
    string(MAKE_C_IDENTIFIER "${folder}" folder)
    math(EXPR number "0${count_${folder}} + 1")
    set(count_${folder} ${number})
    math(EXPR group "(${number} - 1) / ${many}")
    set_source_files_properties(${file} PROPERTIES UNITY_GROUP ${folder}_${group})
  endforeach()
endfunction()
