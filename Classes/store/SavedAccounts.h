#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

struct AccountInfo {
    std::string m_strAccount;
    std::string m_strPassword;  // empty when it is not known; then the player logs in by hand
};

// The accounts the player has logged in with, the last used first. Five of
// them are remembered from run to run, their passwords only encrypted.
class SavedAccounts {
public:
    std::vector<AccountInfo> list;
    bool remembersPasswords = true;  // of the accounts used from now on

    void load();
    void save() const;

    // Moves an account to the front, or adds it there.
    void use(std::string_view account, std::string_view password);
    // Takes a new password for an account, which keeps its place; an unknown one comes last.
    void setPassword(std::string_view account, std::string_view password);
    // Forgets the account at that place of the list, if it is the one named.
    void remove(std::string_view account, std::size_t index);
};
