#include "SavedAccounts.h"

#include <algorithm>

#include "DeviceBridge.h"
#include "HostFile.h"
#include "Secrets.h"
#include "SettingsKeys.h"
#include "engine/Services.h"

// The names stand in a file of fixed records, or in numbered settings when the
// host names no folder. The passwords stand in numbered settings in any case;
// older files have them in the second half of each record.
namespace {

constexpr std::size_t MOST = 5;
constexpr std::size_t FIELD = 60;  // a name and its closing zero

std::string filePath() { return hostFile("SaveAccountInfo.zorvanite"); }

std::string numbered(std::string_view key, std::size_t slot) {
    return std::string(key) + std::to_string(slot);
}

// A crash between the two writes of save() leaves names and passwords one
// place apart, so every slot is tried: a locked password opens for its own
// account only.
std::string savedPassword(std::string_view account, std::size_t ownSlot) {
    for (std::size_t slot = 1; slot <= MOST; ++slot) {
        const std::string stored = engine::Settings::shared().getString(numbered(UD_KEY_STR_PASSWORD, slot));
        if (slot != ownSlot && !secrets::isLocked(stored)) continue;
        const std::string password = secrets::unlock(stored, account);
        if (!password.empty()) return password;
    }
    return {};
}

std::string field(std::string_view records, std::size_t offset) {
    const auto text = records.substr(offset, FIELD);
    return std::string(text.substr(0, text.find('\0')));
}

}  // namespace

void SavedAccounts::load() {
    list.clear();
    const auto add = [this](const std::string& account, std::string password, std::size_t slot) {
        if (account.empty()) return;
        if (password.empty()) password = savedPassword(account, slot);
        list.push_back({account, password});
    };
    if (const std::string path = filePath(); !path.empty()) {
        const std::string records = engine::files::read(path).value_or("");
        for (std::size_t slot = 1; slot <= MOST && slot * 2 * FIELD <= records.size(); ++slot) {
            const std::size_t offset = (slot - 1) * 2 * FIELD;
            add(field(records, offset), field(records, offset + FIELD), slot);
        }
    } else {
        for (std::size_t slot = 1; slot <= MOST; ++slot) {
            add(engine::Settings::shared().getString(numbered(UD_KEY_STR_ACCOUNT, slot)), "", slot);
        }
    }
}

void SavedAccounts::save() const {
    const std::string path = filePath();
    std::vector<AccountInfo> saved = list;
    // Half a name would be another account.
    if (!path.empty())
        std::erase_if(saved, [](const AccountInfo& info) { return info.m_strAccount.size() >= FIELD; });
    auto& settings = engine::Settings::shared();
    for (std::size_t slot = 1; slot <= MOST; ++slot) {
        const AccountInfo info = slot <= saved.size() ? saved[slot - 1] : AccountInfo();
        if (path.empty()) settings.setString(numbered(UD_KEY_STR_ACCOUNT, slot), info.m_strAccount);
        secrets::save(numbered(UD_KEY_STR_PASSWORD, slot), info.m_strPassword, info.m_strAccount);
    }
    // The passwords first: no name is to stand there without its own, and an older
    // file is the only place that has them.
    if (!settings.flush().get() || path.empty()) return;
    std::string records;
    for (const auto& [account, password] : saved) {
        records += account;
        records.append(2 * FIELD - account.size(), '\0');
    }
    if (engine::files::read(path) != records) engine::files::keep(path, records).wait();
}

void SavedAccounts::use(std::string_view account, std::string_view password) {
    std::erase_if(list, [account](const AccountInfo& info) { return info.m_strAccount == account; });
    list.insert(list.begin(), {std::string(account), std::string(remembersPasswords ? password : "")});
    if (list.size() <= MOST) return;
    // This phone's guest stays: no one could type his password.
    const bool isGuest = list.back().m_strAccount == DeviceBridge::sharedDevice().getPhoneNoAndProvider();
    list.erase(list.end() - (isGuest ? 2 : 1));
}

void SavedAccounts::setPassword(std::string_view account, std::string_view password) {
    auto saved = std::ranges::find(list, account, &AccountInfo::m_strAccount);
    if (saved == list.end()) saved = list.insert(saved, {std::string(account), ""});
    saved->m_strPassword = remembersPasswords ? password : "";
}

void SavedAccounts::remove(std::string_view account, std::size_t index) {
    if (index >= list.size() || list[index].m_strAccount != account) return;
    list.erase(list.begin() + static_cast<std::ptrdiff_t>(index));
    save();
}
