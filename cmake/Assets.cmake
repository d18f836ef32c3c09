# Pictures, sounds, texts, records and fonts lie in one file beside the game, which maps it at start:
# everything under assets/ stands below :/assets, by the key that the game asks for.
file(GLOB_RECURSE assets CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/assets ${CMAKE_SOURCE_DIR}/assets/*)
list(FILTER assets EXCLUDE REGEX "^drawing/|\\.md$")

set(entries "")
foreach(asset ${assets})
  string(APPEND entries "<file alias=\"assets/${asset}\">${CMAKE_SOURCE_DIR}/assets/${asset}</file>\n")
endforeach()
# The fonts come from Debian's fonts-noto-core and fonts-lemonada.
foreach(font NotoKufiArabic-Bold NotoSansArabic-Bold NotoSansArabic-Regular NotoSansDisplay-Bold Lemonada-Bold)
  file(GLOB_RECURSE file /usr/share/fonts/${font}.ttf /usr/share/fonts/${font}.otf)
  list(GET file 0 file)
  get_filename_component(ending ${file} EXT)
  string(APPEND entries "<file alias=\"fonts/${font}${ending}\">${file}</file>\n")
endforeach()
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/assets.qrc CONTENT "<RCC><qresource>\n${entries}</qresource></RCC>\n")

list(TRANSFORM assets PREPEND ${CMAKE_SOURCE_DIR}/assets/)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/assets.rcc
  COMMAND Qt6::rcc --binary --no-compress ${CMAKE_BINARY_DIR}/assets.qrc -o ${CMAKE_BINARY_DIR}/assets.rcc
  DEPENDS ${CMAKE_BINARY_DIR}/assets.qrc ${assets} VERBATIM)
add_custom_target(assets ALL DEPENDS ${CMAKE_BINARY_DIR}/assets.rcc)
