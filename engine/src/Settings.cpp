/*
 * Keeps settings as text in a sorted map and mirrors them in a file. load() comes first: it names
 * the file and fills the map, and until then flush() has nowhere to write. Setters only change the
 * map and mark it; flush() hands the whole text over to be written and returns a future of the
 * outcome. A failed write is noticed by a later flush(), which then writes again. Numbers are
 * converted at each get, so text that doesn't fit the type asked for gives the caller's default.
 */
#include <array>
#include <charconv>
#include <map>

#include "engine/Services.h"

namespace engine {
namespace {

// One line for each setting: key, tab, value. Line ends, tabs and backslashes
// within them are written as \n, \t and \\.
std::string escaped(std::string_view text) {
    // A tab within a key becomes two characters, so the first real tab of a line is the one that
    // ends the key.
    std::string out;
    for (const char c : text) {
        switch (c) {
            case '\\':
                out += "\\\\";
                break;
            case '\n':
                out += "\\n";
                break;
            case '\t':
                out += "\\t";
                break;
            default:
                out += c;
        }
    }
    return out;
}

std::optional<std::string> unescaped(std::string_view text) {
    std::string out;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '\0') return {};  // what a power cut leaves in a file
        if (text[i] != '\\') {
            out += text[i];
            continue;
        }
        // Takes the character after the backslash too. A backslash that ends the text has none,
        // and like an unknown letter it spoils the line.
        switch (++i < text.size() ? text[i] : '\0') {
            case '\\':
                out += '\\';
                break;
            case 'n':
                out += '\n';
                break;
            case 't':
                out += '\t';
                break;
            default:
                return {};
        }
    }
    return out;
}

template <class T>
std::string toText(T value) {
    std::array<char, 64> text;
    // to_chars writes no closing zero, so its end gives the length. It ignores the locale and
    // picks the shortest text that reads back as the same number: 0.1f becomes 0.1.
    return {text.data(), std::to_chars(text.data(), text.data() + text.size(), value).ptr};
}

template <class T>
T toNumber(std::string_view text, T otherwise) {
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text has to be the number: 12px, 1.5 for an int, an empty text or a number out of
    // range all give the default.
    return error == std::errc() && end == text.data() + text.size() ? value : otherwise;
}

}  // namespace

struct Settings::Impl {
    std::map<std::string, std::string, std::less<>> values;
    std::filesystem::path file;
    bool changed = false;
    // Stands for a write that went well, so that load() and flush() have a future to use before
    // the first one.
    std::shared_future<bool> written = std::async(std::launch::deferred, [] { return true; });

    template <class T>
    T number(std::string_view key, T otherwise) const {
        const auto found = values.find(key);
        return found == values.end() ? otherwise : toNumber(found->second, otherwise);
    }
    void set(std::string_view key, std::string value) {
        const auto found = values.find(key);
        if (found != values.end() && found->second == value) return;
        values.insert_or_assign(std::string(key), std::move(value));
        changed = true;
    }

    // False for a line that isn't whole.
    bool take(std::string_view line) {
        const auto tab = line.find('\t');
        if (tab == line.npos) return false;
        auto key = unescaped(line.substr(0, tab)), value = unescaped(line.substr(tab + 1));
        if (!key || !value) return false;
        // Of two lines with the same key the later wins.
        values.insert_or_assign(*std::move(key), *std::move(value));
        return true;
    }
    bool takeAll(std::string_view text) {
        bool whole = true;
        while (!text.empty()) {
            const auto end = text.find('\n');
            if (end == text.npos) return false;  // cut off: its last value may be too
            // take() stands first so that it runs even after a bad line; the good ones are all
            // kept.
            whole = take(text.substr(0, end)) && whole;
            text.remove_prefix(end + 1);
        }
        return whole;
    }
};

Settings::Settings() : impl_(std::make_unique<Impl>()) {}
// Writes nothing: what wasn't flushed is lost.
Settings::~Settings() = default;

Settings& Settings::shared() {
    static Settings settings;
    return settings;
}

void Settings::load(const std::filesystem::path& file) {
    // A write under way may be to this very file, so it has to end before the file is read. The
    // map then starts anew, without what wasn't flushed.
    impl_->written.wait();
    *impl_ = {.file = file};
    std::error_code error;
    if (!std::filesystem::exists(file, error)) return;
    const auto text = files::read(std::filesystem::absolute(file).string());
    if (text && impl_->takeAll(*text)) return;

    auto old = file;
    old += ".damaged";
    log("Some settings could not be read; the old file is kept as " + old.string());
    // It stays in its place until the new one is whole, should the disk be full.
    if (!text) std::filesystem::rename(file, old, error);
    impl_->changed = true;
    if (text && files::write(old, *text)) flush();
}

std::shared_future<bool> Settings::flush() {
    auto& [values, file, changed, written] = *impl_;
    const bool isDone = written.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    // Only a finished write is asked for its result, since get() would wait for one under way.
    if (isDone && !written.get()) changed = true;  // once more
    if (changed && !file.empty()) {
        std::string text;
        for (const auto& [key, value] : values) text += escaped(key) + '\t' + escaped(value) + '\n';
        written = files::keep(file, std::move(text));
        changed = false;
    }
    return written;
}

bool Settings::has(std::string_view key) const { return impl_->values.contains(key); }

void Settings::remove(std::string_view key) {
    const auto found = impl_->values.find(key);
    if (found == impl_->values.end()) return;
    impl_->values.erase(found);
    impl_->changed = true;
}

std::string Settings::getString(std::string_view key, std::string_view otherwise) const {
    const auto found = impl_->values.find(key);
    return found == impl_->values.end() ? std::string(otherwise) : found->second;
}

bool Settings::getBool(std::string_view key, bool otherwise) const {
    // setBool() stores 1 or 0. Read as an int, any other number but 0 counts as true too, while a
    // word such as true gives the default.
    return impl_->number<int>(key, otherwise) != 0;
}
int Settings::getInt(std::string_view key, int otherwise) const { return impl_->number(key, otherwise); }
float Settings::getFloat(std::string_view key, float otherwise) const {
    return impl_->number(key, otherwise);
}
double Settings::getDouble(std::string_view key, double otherwise) const {
    return impl_->number(key, otherwise);
}

void Settings::setBool(std::string_view key, bool value) { impl_->set(key, value ? "1" : "0"); }
void Settings::setInt(std::string_view key, int value) { impl_->set(key, toText(value)); }
void Settings::setFloat(std::string_view key, float value) { impl_->set(key, toText(value)); }
void Settings::setDouble(std::string_view key, double value) { impl_->set(key, toText(value)); }
void Settings::setString(std::string_view key, std::string_view value) {
    impl_->set(key, std::string(value));
}

}  // namespace engine
