/*
 * Holds an exclusive flock on the folder itself, from construction until the descriptor is closed.
 */
#include "FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace fs = std::filesystem;

FolderLock::FolderLock(const std::filesystem::path& folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    const bool isForEverybody =
        (fs::status(folder, error).permissions() & fs::perms::sticky_bit) != fs::perms::none;
    if (!isForEverybody) fs::permissions(folder, fs::perms::owner_all, error);
    file_ = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Without LOCK_NB this would wait for the other holder; only EWOULDBLOCK means that there is
    // one.
    isTaken_ = file_ >= 0 && flock(file_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (file_ >= 0) close(file_);
}
