#pragma once

namespace Engine {

// The function that will go on there: its name where that is known, else the place of its call in the program file, for
// a symbolizer to read.
std::string DescribePlace(const void* inReturnAddress);
// Who called this function, the nearest first, a line each.
std::string CurrentStackTrace();

}
