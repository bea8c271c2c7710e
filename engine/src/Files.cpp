#include <array>
#include <fstream>

#include "engine/Services.h"

namespace engine::files {
namespace {

namespace fs = std::filesystem;

// Where relative names are looked up, in this order.
std::array<fs::path, 3> places;
fs::path writable = fs::current_path();

bool isFile(const fs::path& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

}  // namespace

void setResourceRoot(fs::path base, std::string root, std::string classFolder) {
    places = {base / root / classFolder, base / root, base};
}

void setWritableFolder(fs::path folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) log("No writable folder " + folder.string() + ": " + error.message());
    writable = std::move(folder);
}

std::string writableFolder() { return (writable / "").string(); }

std::optional<fs::path> find(std::string_view name) {
    if (name.empty()) return {};
    const fs::path path(name);
    if (path.is_absolute()) return isFile(path) ? std::optional(path) : std::nullopt;
    for (const auto& place : places) {
        if (isFile(place / path)) return place / path;
    }
    return {};
}

bool exists(std::string_view name) { return find(name).has_value(); }

std::optional<std::string> read(std::string_view name) {
    const auto path = find(name);
    if (!path) return {};
    std::ifstream file(*path, std::ios::binary);
    std::string content(std::istreambuf_iterator<char>(file), {});
    if (!file) return {};
    return content;
}

bool write(const fs::path& file, std::string_view content) {
    fs::path fresh = file;
    fresh += ".new";
    std::error_code error;
    fs::create_directories(file.parent_path(), error);
    std::ofstream out(fresh, std::ios::binary | std::ios::trunc);
    out.write(content.data(), static_cast<std::streamsize>(content.size()));
    out.close();
    if (out) fs::rename(fresh, file, error);
    if (out && !error) return true;
    log("Can't write " + file.string());
    fs::remove(fresh, error);
    return false;
}

}  // namespace engine::files
