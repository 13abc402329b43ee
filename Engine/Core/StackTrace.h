#pragma once

namespace Engine {

// Who called this function, the nearest first, a line each: the name where it is known, else the place in the program
// file, for a symbolizer to read.
std::string CurrentStackTrace();

}
