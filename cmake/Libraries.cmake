# Other people's libraries, in bundles. Their Debian packages are listed in tools/scripts/packages.txt.

find_package(PkgConfig REQUIRED)

function(kestrava_bundle name)
    pkg_check_modules(${name} REQUIRED QUIET IMPORTED_TARGET GLOBAL ${ARGN})
    add_library(${name} ALIAS PkgConfig::${name})
endfunction()

kestrava_bundle(data_libraries libcrypto zlib pugixml icu-i18n icu-uc)
kestrava_bundle(media_libraries
    sdl2 x11 wayland-client glesv2 pangocairo pangoft2 fontconfig librsvg-2.0 libpng libjpeg vorbisfile libcurl)
pkg_check_modules(ffmpeg REQUIRED QUIET libavformat libavcodec libswscale libavutil)    # loaded when it is needed
kestrava_bundle(server_libraries sqlite3)
kestrava_bundle(test_libraries cpp-httplib)
