#include "Mail.h"

#include <curl/curl.h>

#include <memory>

#include "Format.h"
#include "SettingsKeys.h"
#include "Web.h"
#include "engine/Services.h"

namespace {

constexpr long mostSeconds = 10;

// Hands over as much of what is left as there is room for.
std::size_t payload_source(char* buffer, std::size_t size, std::size_t count, void* cursor) {
    auto& left = *static_cast<std::string_view*>(cursor);
    const std::size_t copied = left.copy(buffer, size * count);
    left.remove_prefix(copied);
    return copied;
}

}  // namespace

bool mail::sendToSupport(std::string_view content) {
    const auto& settings = engine::Settings::shared();
    const std::string server = settings.getString(SERVICE_MAIL),
                      address = settings.getString(SERVICE_MAIL_ADDRESS);
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> handle(curl_easy_init(), curl_easy_cleanup);
    if (server.empty() || address.empty() || !handle) return false;
    const std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> recipients(
        curl_slist_append(nullptr, address.c_str()), curl_slist_free_all);

    CURL* curl = handle.get();
    curl_easy_setopt(curl, CURLOPT_URL, server.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "smtp,smtps");
    curl_easy_setopt(curl, CURLOPT_USE_SSL, long{web::isLoopback(server) ? CURLUSESSL_NONE : CURLUSESSL_ALL});
    curl_easy_setopt(curl, CURLOPT_USERNAME, address.c_str());
    curl_easy_setopt(curl, CURLOPT_PASSWORD, settings.getString(SERVICE_MAIL_PASSWORD).c_str());
    curl_easy_setopt(curl, CURLOPT_MAIL_FROM, address.c_str());
    curl_easy_setopt(curl, CURLOPT_MAIL_RCPT, recipients.get());
    curl_easy_setopt(curl, CURLOPT_UPLOAD, 1L);
    curl_easy_setopt(curl, CURLOPT_CRLF, 1L);  // lines end as mail servers want them
    curl_easy_setopt(curl, CURLOPT_READFUNCTION, &payload_source);
    curl_easy_setopt(curl, CURLOPT_READDATA, &content);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, mostSeconds);

    const CURLcode result = curl_easy_perform(curl);
    if (result != CURLE_OK) engine::log(format("curl_easy_perform() failed: %s", curl_easy_strerror(result)));
    return result == CURLE_OK;
}
