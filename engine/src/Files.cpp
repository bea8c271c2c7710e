/*
 * Finds, reads and writes files. Relative names are tried in three folders made from the resource
 * root, while writing takes the path as the caller gives it. New content goes into a side file
 * that then takes over the real name, so a failed write leaves the old content alone. keep() hands
 * such writes to std::async, chained in the order of its calls.
 */
#include <fcntl.h>
#include <unistd.h>

#include <array>
#include <cerrno>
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

// Waits until the disk has a file's content, or a folder's names.
bool reachesDisk(const fs::path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isDone = file >= 0 && (fsync(file) == 0 || errno == EINVAL);  // not every disk can tell
    if (file >= 0) close(file);
    return isDone;
}

bool replace(const fs::path& file, std::string_view content, bool isPrecious) {
    fs::path fresh = file;
    fresh += ".new";
    std::error_code error;
    fs::create_directories(file.parent_path(), error);
    std::ofstream out(fresh, std::ios::binary | std::ios::trunc);
    out.write(content.data(), static_cast<std::streamsize>(content.size()));
    out.close();
    // Precious content has to be on the disk before it gets the real name, or a power cut could
    // leave that name with half of it. The stream is closed first so that a failing last flush
    // still shows in it.
    const bool isWhole = out && (!isPrecious || reachesDisk(fresh));
    if (isWhole) fs::rename(fresh, file, error);
    if (isWhole && !error) {
        if (isPrecious) reachesDisk(file.parent_path());
        return true;
    }
    log("Can't write " + file.string());
    fs::remove(fresh, error);
    return false;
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

// The empty part adds the closing separator.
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
    // An empty file gives an empty string; no value means that it wasn't found or couldn't be
    // opened.
    if (!file) return {};
    return content;
}

bool write(const fs::path& file, std::string_view content) { return replace(file, content, false); }

std::shared_future<bool> keep(fs::path file, std::string content) {
    static std::shared_future<bool> last;
    last = std::async([before = last, file = std::move(file), content = std::move(content)]() mutable {
        // Two writes of one file would share its ".new" file, so a write waits for the one before.
        // The exchange lets go of that future, or finished writes would hang on in a growing
        // chain.
        if (before.valid()) std::exchange(before, {}).wait();
        return replace(file, content, true);
    });
    return last;
}

}  // namespace engine::files
