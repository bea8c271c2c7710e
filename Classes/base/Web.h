#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Json.h"

namespace engine {
class Object;
struct HttpRequest;
}  // namespace engine

// What every request to the maker's web services needs.
namespace web {

// An address of one of the services named in SettingsKeys.h. Empty as long as
// nobody has told where that service is; such a request fails at once.
std::string address(std::string_view service, std::string_view pathAndQuery);

// A request for that address with the header lines that the services know their
// clients by.
engine::HttpRequest request(std::string url);

// Some services expect only the type of a form, and to be left after their answer.
engine::HttpRequest plainRequest(std::string url);
engine::HttpRequest plainPost(std::string url, std::string body);

// A multipart form of plain fields, ready to be posted.
engine::HttpRequest form(std::string url, const std::vector<std::pair<std::string, std::string>>& fields);

// Whether nobody on the way can read what goes to this address: it has TLS, or
// is this very machine.
bool isPrivate(const std::string& url);

// A value as it may stand in a query or a form. Letters, digits and the plain marks stay as they are.
std::string encoded(std::string_view value, std::string_view plainMarks = "-._~");

// Whether an address of any kind names this very machine.
bool isLoopback(const std::string& url);

// 32 lower-case hexadecimal digits: signs requests and names cached files.
std::string md5(std::string_view text);

// Gets a JSON document and calls back on the main thread, once: with nothing
// when the request failed or the answer is no JSON.
void getJson(const std::string& url, engine::Object* target,
             std::function<void(const std::optional<Json::Value>&)> done);

}  // namespace web
