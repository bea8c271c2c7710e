/*
 * Builds requests to web services and prepares the text that goes into them. An address starts
 * from a base in the settings, goes into one of the request builders and from there to
 * engine::sendHttp, a path that getJson covers from the request on. Nothing is kept between calls.
 */
#include "Web.h"

#include <curl/curl.h>
#include <openssl/evp.h>

#include <array>

#include "engine/Services.h"

namespace web {
namespace {

std::string hexadecimal(unsigned char byte, std::string_view digits) {
    // The high half comes first: 0x4F gives "4F".
    return {digits[byte >> 4], digits[byte & 15]};
}

}  // namespace

std::string address(std::string_view service, std::string_view pathAndQuery) {
    const std::string base = engine::Settings::shared().getString(service);
    // An unset service gives an empty address instead of a bare path.
    return base.empty() ? "" : base + std::string(pathAndQuery);
}

engine::HttpRequest request(std::string url) {
    return {
        .url = std::move(url),
        .headers = {"Content-Type: application/x-www-form-urlencoded",
                    "User-Agent: iTunes-iPhone/5.1.1 (6; 16GB; dt:73)", "Accept: */*", "Connection: close"}};
}

engine::HttpRequest plainRequest(std::string url) {
    return {.url = std::move(url),
            .headers = {"Content-Type: application/x-www-form-urlencoded", "Connection: close"}};
}

engine::HttpRequest plainPost(std::string url, std::string body) {
    engine::HttpRequest post = plainRequest(std::move(url));
    post.method = "POST";
    post.body = std::move(body);
    return post;
}

engine::HttpRequest form(std::string url, const std::vector<std::pair<std::string, std::string>>& fields) {
    // The boundary can't stand in a value, since it is the digest of them all.
    std::string values;
    for (const auto& field : fields) values += field.second;
    const std::string boundary = md5(values);

    std::string body;
    for (const auto& [name, value] : fields) {
        body += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + name + "\"\r\n\r\n" +
                value + "\r\n";
    }
    // The last boundary carries two more dashes, which end the form; without fields it is the
    // whole body.
    return {.url = std::move(url),
            .method = "POST",
            .headers = {"Content-Type: multipart/form-data; boundary=" + boundary},
            .body = body + "--" + boundary + "--\r\n"};
}

// curl compares without regard to case, so "HTTPS:" counts too.
bool isPrivate(const std::string& url) { return curl_strnequal(url.c_str(), "https:", 6) || isLoopback(url); }

std::string encoded(std::string_view value, std::string_view plainMarks) {
    static constexpr std::string_view plain =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    for (const char c : value) {
        if (plain.find(c) != plain.npos || plainMarks.find(c) != plainMarks.npos) {
            text += c;
        } else {
            // Works byte by byte: a space becomes "%20", and a character of three bytes becomes
            // three such groups.
            text += '%' + hexadecimal(static_cast<unsigned char>(c), "0123456789ABCDEF");
        }
    }
    return text;
}

bool isLoopback(const std::string& url) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* host = nullptr;
    // Without flags curl refuses an address that has no scheme, so a bare "localhost/x" gives
    // false.
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK) return false;
    if (curl_url_get(parts.get(), CURLUPART_HOST, &host, 0) != CURLUE_OK) return false;
    // curl allocates the host's name for the caller, who must free it with curl_free; `name` only
    // looks into it.
    const std::unique_ptr<char, decltype(&curl_free)> owned(host, curl_free);
    const std::string_view name = host;
    return name == "127.0.0.1" || name == "[::1]" || name == "localhost";
}

std::string md5(std::string_view text) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
    unsigned int size = 0;
    EVP_Digest(text.data(), text.size(), digest.data(), &size, EVP_md5(), nullptr);
    std::string result;
    // MD5 fills 16 bytes, and each gives two digits.
    for (unsigned int i = 0; i < size; ++i) result += hexadecimal(digest[i], "0123456789abcdef");
    return result;
}

void getJson(const std::string& url, engine::Object* target,
             std::function<void(const std::optional<Json::Value>&)> done) {
    // The callback moves into the closure, because the answer may come after this call has
    // returned.
    engine::sendHttp(request(url), target, [done = std::move(done)](const engine::HttpResponse& response) {
        done(response.ok ? json::parse(response.body) : std::nullopt);
    });
}

}  // namespace web
