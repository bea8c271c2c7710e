#pragma once

#include <filesystem>

// Claims a data folder for this program while it lives: two on one folder would
// overwrite each other's chips. A program that crashes gives it up too. Nobody but
// its owner can read the folder from then on, since a guest's account lies in it;
// one that is for everybody, such as /tmp, stays so.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // A folder that can't be locked at all counts as free.
    bool isTakenByAnother() const { return isTaken_; }

private:
    int file_ = -1;
    bool isTaken_ = false;
};
