#include "Secrets.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <array>
#include <memory>
#include <vector>

#include "engine/Host.h"
#include "engine/Services.h"

// A locked text reads MARK and then, in hexadecimal, the nonce, the seal and
// the encrypted bytes (AES-256 in GCM mode). The owner is sealed in.
namespace secrets {
namespace {

constexpr std::string_view MARK = "locked:";
constexpr int NONCE = 12;
constexpr int SEAL = 16;

using Bytes = std::vector<unsigned char>;
using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

const unsigned char* bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

// A cipher that has taken in the key, the nonce and the owner; null without a key.
Cipher prepare(const unsigned char* nonce, std::string_view owner, bool encrypt) {
    Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    const std::string secret = engine::host().secret("passwords");
    std::array<unsigned char, EVP_MAX_MD_SIZE> key;
    int length = 0;
    if (!secret.empty() &&
        EVP_Digest(secret.data(), secret.size(), key.data(), nullptr, EVP_sha256(), nullptr) &&
        EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, key.data(), nonce, encrypt) &&
        EVP_CipherUpdate(cipher.get(), nullptr, &length, bytes(owner), static_cast<int>(owner.size()))) {
        return cipher;
    }
    return {nullptr, EVP_CIPHER_CTX_free};
}

std::string toHex(const Bytes& data) {
    std::string text(data.size() * 2 + 1, '\0');
    OPENSSL_buf2hexstr_ex(text.data(), text.size(), nullptr, data.data(), static_cast<long>(data.size()),
                          '\0');
    text.pop_back();
    return text;
}

Bytes fromHex(std::string_view text) {
    Bytes data(text.size() / 2 + 1);
    std::size_t length = 0;
    OPENSSL_hexstr2buf_ex(data.data(), data.size(), &length, std::string(text).c_str(), '\0');
    data.resize(length);
    return data;
}

}  // namespace

std::string lock(std::string_view text, std::string_view owner) {
    if (text.empty()) return {};
    Bytes sealed(NONCE + SEAL + text.size());
    unsigned char* const body = sealed.data() + NONCE + SEAL;
    if (RAND_bytes(sealed.data(), NONCE) != 1) return {};
    const Cipher cipher = prepare(sealed.data(), owner, true);
    int length = 0;
    if (!cipher ||
        !EVP_CipherUpdate(cipher.get(), body, &length, bytes(text), static_cast<int>(text.size())) ||
        !EVP_CipherFinal_ex(cipher.get(), body + length, &length) ||
        !EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, SEAL, sealed.data() + NONCE)) {
        return {};
    }
    return std::string(MARK) + toHex(sealed);
}

void save(std::string_view setting, std::string_view text, std::string_view owner) {
    auto& settings = engine::Settings::shared();
    const std::string stored = settings.getString(setting);
    const bool isThere = isLocked(stored) && !text.empty() && unlock(stored, owner) == text;
    if (!isThere) settings.setString(setting, lock(text, owner));
}

bool isLocked(std::string_view stored) { return stored.starts_with(MARK); }

std::string unlock(std::string_view stored, std::string_view owner) {
    if (!isLocked(stored)) return std::string(stored);
    Bytes sealed = fromHex(stored.substr(MARK.size()));
    if (sealed.size() <= NONCE + SEAL) return {};
    const unsigned char* const body = sealed.data() + NONCE + SEAL;
    const int size = static_cast<int>(sealed.size()) - NONCE - SEAL;
    const Cipher cipher = prepare(sealed.data(), owner, false);
    Bytes text(size);
    int length = 0;
    if (!cipher || !EVP_CipherUpdate(cipher.get(), text.data(), &length, body, size) ||
        !EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, SEAL, sealed.data() + NONCE) ||
        !EVP_CipherFinal_ex(cipher.get(), text.data() + length, &length)) {
        return {};
    }
    return std::string(text.begin(), text.end());
}

}  // namespace secrets
