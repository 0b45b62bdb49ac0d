# Most of a source's time goes into its headers, so the sources of one folder are compiled in batches. A new file
# changes only the batches of its own folder.

set(BATCH 10 CACHE STRING "how many sources are compiled together; with 1, those fail that lean on their neighbours")

function(kestrava_batch_folder result target folder)
    list(LENGTH ARGN count)
    math(EXPR last "(${count} - 1) / ${BATCH}")
    string(REPLACE "/" "-" stem ${folder})
    foreach(number RANGE ${last})
        math(EXPR begin "${number} * ${count} / (${last} + 1)")
        math(EXPR length "(${number} + 1) * ${count} / (${last} + 1) - ${begin}")
        list(SUBLIST ARGN ${begin} ${length} members)
        list(TRANSFORM members REPLACE ".+" "#include \"\\0\"\n")
        string(JOIN "" text ${members})
        set(batch ${CMAKE_BINARY_DIR}/batches/${target}/${stem}-${number}.cpp)
        file(CONFIGURE OUTPUT ${batch} CONTENT "${text}" @ONLY)
        list(APPEND batches ${batch})
    endforeach()
    set(${result} ${batches} PARENT_SCOPE)
endfunction()

# The batches for these sources, which are named from the top of the checkout.
function(kestrava_batches result target)
    list(TRANSFORM ARGN REPLACE "/[^/]*$" "" OUTPUT_VARIABLE folders)
    list(REMOVE_DUPLICATES folders)
    foreach(folder IN LISTS folders)
        set(members ${ARGN})
        list(FILTER members INCLUDE REGEX "^${folder}/[^/]*$")
        kestrava_batch_folder(batches_of_folder ${target} ${folder} ${members})
        list(APPEND all_batches ${batches_of_folder})
    endforeach()
    set(${result} ${all_batches} PARENT_SCOPE)
endfunction()
