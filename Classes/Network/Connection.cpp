/*
 * Carries packets over a TCP socket that doesn't block, so that the caller is never held up. open
 * starts a look-up or, for a numeric address, connects directly; service has to be called again
 * and again, and moves the connection from LookingUp over Connecting to Open before it writes and
 * reads. On the wire a message is four length bytes, the lowest first, and then the serialized
 * packet. Any failure ends in lose, which clears everything and leaves isLost_ for service to
 * report once.
 */
#include "Connection.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <cstring>
#include <thread>

#include "packet.pb.h"
#include "uiutil.h"

namespace {

// Limits both a single incoming message and the bytes that may pile up unsent.
constexpr std::size_t longestMessage = std::size_t{1} << 20;
constexpr std::size_t readAtOnce = std::size_t{4} << 20;  // the rest waits for the next call

}  // namespace

// ---- Opening and closing --------------------------------------------------

struct Connection::LookUp {
    // The thread fills this before it sets isDone, and service reads it only after seeing isDone,
    // so no lock is needed.
    std::vector<Address> addresses;
    std::atomic<bool> isDone = false;
};

// The one to be tried first comes last.
std::vector<Connection::Address> Connection::lookUp(const std::string& host, int port, int flags) {
    addrinfo hints{};
    hints.ai_flags = flags;
    hints.ai_socktype = SOCK_STREAM;
    addrinfo* found = nullptr;
    if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &found) != 0) return {};
    std::vector<Address> addresses;
    for (const addrinfo* each = found; each; each = each->ai_next) {
        Address address{{}, each->ai_addrlen};
        std::memcpy(&address.place, each->ai_addr, each->ai_addrlen);
        // Put in front, which reverses the system's order of preference: connectNext takes from
        // the back.
        addresses.insert(addresses.begin(), address);
    }
    freeaddrinfo(found);
    return addresses;
}

void Connection::open(const std::string& host, int port) {
    close();
    addresses_ = lookUp(host, port, AI_NUMERICHOST);  // asks nobody
    if (!addresses_.empty()) return connectNext();
    state_ = State::LookingUp;
    // Shared with the thread, because close may drop lookUp_ while the search still runs. A late
    // result then lands in an object that nobody reads.
    lookUp_ = std::make_shared<LookUp>();
    // Nobody waits for this thread: a name server may take half a minute.
    std::thread([result = lookUp_, host, port] {
        result->addresses = lookUp(host, port, 0);
        result->isDone = true;
    }).detach();
}

void Connection::close() {
    if (socket_ != -1) ::close(socket_);
    socket_ = -1;
    state_ = State::Closed;
    isLost_ = false;
    lookUp_ = nullptr;
    addresses_.clear();
    incoming_.clear();
    outgoing_.clear();
}

void Connection::lose(const std::string& why) {
    uiutil::log2("Connection to the %s lost: %s", name_, why);
    close();
    // Set after close, which resets it.
    isLost_ = true;
}

// Uses up one address per call and calls itself when that one fails at once, so it ends with a
// started attempt or, when none is left, in lose.
void Connection::connectNext() {
    if (socket_ != -1) ::close(socket_);
    socket_ = -1;
    if (addresses_.empty()) return lose("it can't be reached");
    const Address address = addresses_.back();
    addresses_.pop_back();
    state_ = State::Connecting;
    socket_ = socket(address.place.ss_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const auto* place = reinterpret_cast<const sockaddr*>(&address.place);
    // EINPROGRESS is the usual reply of a socket that doesn't block; waitForConnect learns the
    // outcome.
    if (socket_ == -1 || (connect(socket_, place, address.size) != 0 && errno != EINPROGRESS)) connectNext();
}

void Connection::waitForConnect() {
    pollfd ready{socket_, POLLOUT, 0};
    // 0 means that the attempt is still under way. A failed one wakes poll too, so only SO_ERROR
    // below tells success from failure.
    if (poll(&ready, 1, 0) == 0) return;
    int error = 0;
    socklen_t size = sizeof error;
    getsockopt(socket_, SOL_SOCKET, SO_ERROR, &error, &size);
    if (error != 0) return connectNext();
    const int on = 1;
    // Small messages go out at once instead of being held back to be joined with later ones.
    setsockopt(socket_, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    state_ = State::Open;
    setPatience(usualPatience);
}

// A phone that lost its network hears of nothing: the heartbeat shows it.
void Connection::setPatience(std::chrono::seconds patience) {
    if (!isOpen()) return;
    int unheard = 0;
    ioctl(socket_, TIOCOUTQ, &unheard);
    // The timeout would also count for bytes sent earlier. While some are still unacknowledged, a
    // patience shorter than the usual one is therefore not set.
    if (unheard > 0 && patience < usualPatience) return;
    const int milliseconds = static_cast<int>(std::chrono::milliseconds(patience).count());
    setsockopt(socket_, IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, sizeof milliseconds);
}

// ---- Messages -------------------------------------------------------------

Connection::Change Connection::service(const std::function<void(PB::Packet)>& receive) {
    if (state_ == State::LookingUp && lookUp_->isDone) {
        addresses_ = std::move(lookUp_->addresses);
        connectNext();
    }
    if (state_ == State::Connecting) {
        waitForConnect();
        // Returns before reading, so that the caller hears of the opening before the first
        // message.
        if (isOpen()) return Change::Opened;
    }
    if (isOpen()) write();
    if (isOpen()) read(receive);
    return std::exchange(isLost_, false) ? Change::Lost : Change::None;
}

void Connection::send(const PB::Packet& packet) {
    if (!isOpen()) return;
    const std::string body = packet.SerializeAsString();
    // A body of 300 bytes gets the prefix 44, 1, 0, 0, since 300 = 1 * 256 + 44.
    for (int shift = 0; shift < 32; shift += 8) outgoing_ += static_cast<char>(body.size() >> shift);
    outgoing_ += body;
    write();
}

void Connection::write() {
    while (!outgoing_.empty()) {
        // Without MSG_NOSIGNAL, writing to a connection closed by the other side would raise a
        // signal that ends the program by default; this way it is an ordinary error.
        const ssize_t count = ::send(socket_, outgoing_.data(), outgoing_.size(), MSG_NOSIGNAL);
        if (count >= 0) {
            outgoing_.erase(0, static_cast<std::size_t>(count));
        } else if (errno != EINTR) {
            // EAGAIN only means that the system's buffer is full: the rest stays in outgoing_ for
            // the next call, up to the limit.
            if (errno != EAGAIN) return lose(std::strerror(errno));
            if (outgoing_.size() > longestMessage) lose("it takes nothing any more");
            return;
        }
    }
}

void Connection::read(const std::function<void(PB::Packet)>& receive) {
    std::string ending;
    for (std::size_t total = 0; total < readAtOnce;) {
        char bytes[16384];
        const ssize_t count = recv(socket_, bytes, sizeof bytes, 0);
        if (count > 0) {
            incoming_.append(bytes, static_cast<std::size_t>(count));
            total += static_cast<std::size_t>(count);
        } else if (count == 0) {
            ending = "the server closed it";
            break;
        } else if (errno != EINTR) {
            if (errno != EAGAIN) ending = std::strerror(errno);
            break;
        }
    }
    // Has to run before lose, which clears incoming_.
    takeFrames(receive);  // also those that came just before the end
    if (isOpen() && !ending.empty()) lose(ending);
}

void Connection::takeFrames(const std::function<void(PB::Packet)>& receive) {
    std::size_t start = 0;
    while (incoming_.size() - start >= 4) {
        std::size_t length = 0;
        for (std::size_t i = 0; i < 4; ++i) {
            length |= std::size_t{static_cast<unsigned char>(incoming_[start + i])} << (8 * i);
        }
        // Checked before waiting for the body, or a senseless length would keep bytes gathering
        // for a message that never completes.
        if (length > longestMessage) return lose("a message of impossible length");
        // The rest of this message is still on its way; its beginning stays in incoming_ until
        // more is read.
        if (incoming_.size() - start - 4 < length) break;
        PB::Packet packet;
        // The partial parse, since the full one writes a log line of its own.
        if (!packet.ParsePartialFromArray(incoming_.data() + start + 4, static_cast<int>(length)) ||
            !packet.IsInitialized()) {
            return lose("a message that is none");
        }
        start += 4 + length;
        receive(std::move(packet));
    }
    incoming_.erase(0, start);
}
