#include "SecretFolder.h"

#include <random>
#include <string_view>
#include <utility>

#include "engine/Services.h"

namespace fs = std::filesystem;

namespace {

std::string randomKey() {
    constexpr std::string_view digits = "0123456789abcdef";
    std::random_device random;
    std::string key(32, ' ');
    for (char& digit : key) digit = digits[random() % digits.size()];
    return key;
}

}  // namespace

SecretFolder::SecretFolder(fs::path folder) : folder_(std::move(folder)) { makeFolder(); }

void SecretFolder::makeFolder() const {
    std::error_code error;
    fs::create_directories(folder_, error);
    fs::permissions(folder_, fs::perms::owner_all, error);
}

std::string SecretFolder::secret(const std::string& name) {
    const auto file = folder_ / name;
    auto& secret = secrets_[name];
    if (secret.empty()) secret = engine::files::read(file.string()).value_or("");
    if (secret.empty()) secret = randomKey();
    // Tried each time until the disk has room. One that is there is never replaced, not
    // even when it can't be read today: the guest's account would go with it.
    std::error_code error;
    if (fs::file_size(file, error) == 0 || error) {
        makeFolder();
        engine::files::keep(file, secret).wait();
    }
    return secret;
}
