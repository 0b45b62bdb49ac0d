// Prints what is wrong with the game's layouts, skins, pictures, sounds and texts: "file:line: problem".

#include "tools/check/DataCheck.h"

#include <iostream>

int main() {
    const std::vector<std::string> problems = kestrava::DataCheck().Everything();
    for (const std::string& problem : problems) std::cout << problem << '\n';
    return problems.empty() ? EXIT_SUCCESS : EXIT_FAILURE;
}
