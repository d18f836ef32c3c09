# A screen is three files side by side: its class and its template, found by the class's name.
file(GLOB_RECURSE sources CONFIGURE_DEPENDS src/*.h src/*.cpp)
list(FILTER sources EXCLUDE REGEX "src/app/main.cpp$")
file(GLOB_RECURSE templates CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} src/*.qml)
foreach(template ${templates})
  get_filename_component(name ${template} NAME)
  set_source_files_properties(${template} PROPERTIES QT_RESOURCE_ALIAS ${name})
  string(REGEX REPLACE "qml$" "h" class ${template})
  if(EXISTS ${CMAKE_SOURCE_DIR}/${class})  # in QML the name belongs to the class
    set_source_files_properties(${template} PROPERTIES QT_QML_SKIP_QMLDIR_ENTRY TRUE)
  endif()
endforeach()
set_source_files_properties(src/frame/ui/Paints.qml src/frame/ui/Theme.qml PROPERTIES QT_QML_SINGLETON_TYPE TRUE)

add_library(client STATIC ${sources})
target_include_directories(client PUBLIC src)
target_link_libraries(client PUBLIC
  Qt6::Concurrent Qt6::DBus Qt6::Multimedia Qt6::Network Qt6::Quick Qt6::Quick3D Qt6::Svg Qt6::WebSockets
  QCoro6::Core QCoro6::Network OpenAL::OpenAL PkgConfig::sodium PkgConfig::sndfile qt6keychain)
target_precompile_headers(client PRIVATE <platform/Precompiled.h>)
qt_add_qml_module(client URI Ludo VERSION 1.0 DEPENDENCIES QtQuick RESOURCE_PREFIX / QML_FILES ${templates} NO_PLUGIN)

# Files of one folder compile together, which takes a fifth of the time; so do the files that Qt makes of templates.
get_target_property(compiled client SOURCES)
list(FILTER compiled INCLUDE REGEX "/qmlcache/.*_qml.cpp$")
compile_together(client "${compiled}" 10)
set_source_files_properties(${compiled} PROPERTIES SKIP_PRECOMPILE_HEADERS TRUE)
compile_together(client "${sources}" 12)

# Qt's generated type registration includes each header by its bare file name.
foreach(source ${sources})
  get_filename_component(folder ${source} DIRECTORY)
  list(APPEND folders ${folder})
endforeach()
list(REMOVE_DUPLICATES folders)
set_source_files_properties(${CMAKE_BINARY_DIR}/client_qmltyperegistrations.cpp PROPERTIES INCLUDE_DIRECTORIES "${folders}")

# CMake 3.25 doesn't look for Qt's macros in new files: forget its last look when the list changes.
set(list ${CMAKE_BINARY_DIR}/sources.txt)
if(EXISTS ${list})
  file(READ ${list} previous)
endif()
if(NOT "${sources}" STREQUAL "${previous}")
  file(REMOVE ${CMAKE_BINARY_DIR}/client_autogen/timestamp)
  file(WRITE ${list} "${sources}")
endif()
