#include "GCFileTools.h"

#include "engine/Services.h"

std::vector<std::string> GCFileTools::lines(std::string_view file) {
    const std::string content = engine::files::read(file).value_or("");
    std::string_view rest = content;
    if (rest.starts_with("\xEF\xBB\xBF")) rest.remove_prefix(3);  // some editors mark UTF-8 so

    std::vector<std::string> lines;
    while (!rest.empty()) {
        const std::size_t end = std::min(rest.find_first_of("\r\n"), rest.size());
        if (end > 0) lines.emplace_back(rest.substr(0, end));
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    return lines;
}
