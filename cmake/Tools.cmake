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

# GCC 12 sees dangling references and uninitialized frames in correct coroutines.
add_compile_options(-Wall -Wextra -Werror -Wno-maybe-uninitialized -Wno-dangling-pointer -fpch-preprocess)
add_compile_definitions(QT_NO_CAST_FROM_BYTEARRAY QT_NO_FOREACH)

if(SANITIZE)
  add_compile_options(-fsanitize=${SANITIZE} -fno-omit-frame-pointer -fno-sanitize=vptr)
  add_link_options(-fsanitize=${SANITIZE})
endif()
