/*
 * Answers HTTP requests on a loopback port from a thread of its own, one connection after the
 * other. The thread accepts, reads a whole request, notes it, looks up the prepared answer and
 * sends it after the wished delay, then closes the connection. The test's thread sets answers and
 * reads the requests meanwhile, so both, like the current connection and the closing flag, are
 * kept under one mutex. The destructor wakes the thread wherever it waits and joins it.
 */
#include "HttpServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <chrono>
#include <optional>
#include <stdexcept>

namespace {

// Opens a free port on the loopback and tells its number.
std::pair<int, int> bindLoopback() {
    const int socket = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    // The port in the address is 0, so the system picks a free one, and getsockname writes it back
    // into the address.
    if (bind(socket, generic, size) < 0 || getsockname(socket, generic, &size) < 0) {
        throw std::runtime_error("no free port on the loopback");
    }
    return {socket, ntohs(address.sin_port)};
}

std::string urlOf(int port, const std::string& target) {
    return "http://127.0.0.1:" + std::to_string(port) + target;
}

// One call may take only a part, so it goes on with the rest. MSG_NOSIGNAL turns a client that has
// hung up into an error; otherwise the signal would end the test program.
bool send(int connection, std::string_view bytes) {
    while (!bytes.empty()) {
        const auto sent = ::send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent <= 0) return false;
        bytes.remove_prefix(static_cast<std::size_t>(sent));
    }
    return true;
}

// Reads on until the text holds what is wanted; false when the client hung up.
template <class Enough>
bool receive(int connection, std::string& text, Enough enough) {
    std::array<char, 4096> part;
    // Checked before reading, because the wanted bytes may already have come with an earlier part.
    while (!enough()) {
        const auto count = recv(connection, part.data(), part.size(), 0);
        if (count <= 0) return false;
        text.append(part.data(), static_cast<std::size_t>(count));
    }
    return true;
}

std::optional<HttpServer::Request> readRequest(int connection) {
    std::string text;
    // A read may go beyond the headers; the surplus stays in the text and becomes the start of the
    // body.
    if (!receive(connection, text, [&] { return text.find("\r\n\r\n") != text.npos; })) return {};
    auto next = [&text] {
        const auto end = text.find("\r\n");
        auto line = text.substr(0, end);
        text.erase(0, end + 2);
        return line;
    };

    HttpServer::Request request;
    const auto first = next();
    request.method = first.substr(0, first.find(' '));
    // Takes what lies between the first and the last space: in "GET /rank?x=1 HTTP/1.1" it starts
    // at 4 and is 13 - 3 - 1 = 9 characters long.
    request.target = first.substr(request.method.size() + 1, first.rfind(' ') - request.method.size() - 1);
    std::size_t length = 0;
    for (auto line = next(); !line.empty(); line = next()) {
        constexpr std::string_view lengthHeader = "Content-Length: ";
        if (line.starts_with(lengthHeader)) length = std::stoul(line.substr(lengthHeader.size()));
        request.headers.push_back(std::move(line));
    }
    if (!receive(connection, text, [&] { return text.size() >= length; })) return {};
    request.body = std::move(text);
    return request;
}

}  // namespace

HttpServer::HttpServer() {
    std::tie(listener_, port_) = bindLoopback();
    listen(listener_, 16);
    // Started last, when the port is known and listening. Clients that connect before the first
    // accept wait in the queue.
    thread_ = std::thread([this] { serve(); });
}

HttpServer::~HttpServer() {
    {
        // The shutdowns wake a thread waiting in accept or recv, and the notification one that
        // waits out a delay. The listener is closed only after the join, while nobody uses it any
        // more.
        const std::lock_guard lock(mutex_);
        closing_ = true;
        shutdown(listener_, SHUT_RDWR);
        shutdown(connection_, SHUT_RDWR);
    }
    closed_.notify_all();
    thread_.join();
    close(listener_);
}

void HttpServer::on(std::string path, Answer answer) {
    const std::lock_guard lock(mutex_);
    answers_.insert_or_assign(std::move(path), std::move(answer));
}

std::string HttpServer::url(const std::string& target) const { return urlOf(port_, target); }

// The port was free a moment ago and is released again, so a connection to it is refused.
std::string HttpServer::refusingUrl() {
    const auto [socket, port] = bindLoopback();
    close(socket);
    return urlOf(port, "/");
}

std::vector<HttpServer::Request> HttpServer::requests() const {
    const std::lock_guard lock(mutex_);
    return requests_;
}

void HttpServer::serve() {
    for (;;) {
        const int connection = accept(listener_, nullptr, nullptr);
        {
            // Under the lock either the destructor finds this connection and shuts it down, or
            // this thread finds the closing flag; no connection slips between.
            const std::lock_guard lock(mutex_);
            if (closing_ || connection < 0) {
                close(connection);
                return;
            }
            connection_ = connection;
        }
        serve(connection);
        // Forgotten and closed under the lock, so the destructor can't shut down a number that has
        // since been given to another socket.
        const std::lock_guard lock(mutex_);
        connection_ = -1;
        close(connection);
    }
}

void HttpServer::serve(int connection) {
    const auto request = readRequest(connection);
    if (!request) return;
    const auto answer = answerTo(*request);
    {
        std::unique_lock lock(mutex_);
        // True only when the server is closing; the delay running out gives false and the answer
        // goes out.
        if (closed_.wait_for(lock, std::chrono::duration<double>(answer.delay),
                             [this] { return closing_; })) {
            return;
        }
    }
    std::string head = "HTTP/1.1 " + std::to_string(answer.status) + " Scripted\r\nConnection: close\r\n";
    if (answer.announcesLength) head += "Content-Length: " + std::to_string(answer.body.size()) + "\r\n";
    for (const auto& line : answer.headers) head += line + "\r\n";
    if (send(connection, head + "\r\n")) {
        // The announced length is that of the whole body, so with breaksAfter = 100 a longer body
        // ends early for the client. The default npos sends everything.
        send(connection, std::string_view(answer.body).substr(0, answer.breaksAfter));
    }
}

HttpServer::Answer HttpServer::answerTo(const Request& request) {
    const std::lock_guard lock(mutex_);
    // Noted before the lookup, so requests that get 404 are listed too. The query is cut off for
    // the lookup only: "/rank?x=1" finds "/rank".
    requests_.push_back(request);
    const auto answer = answers_.find(request.target.substr(0, request.target.find('?')));
    return answer == answers_.end() ? Answer{.status = 404} : answer->second;
}
