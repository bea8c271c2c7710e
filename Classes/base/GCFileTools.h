#pragma once

#include <string>
#include <string_view>
#include <vector>

// Text files of the program, line by line.
namespace GCFileTools {

// The lines that aren't empty, without their ends; none when there is no file.
std::vector<std::string> lines(std::string_view file);

}  // namespace GCFileTools
