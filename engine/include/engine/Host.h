#pragma once

#include <functional>
#include <string>

namespace engine {

// The activity the game runs in: it owns everything a phone offers and is
// reached by text keys. Answers are texts, empty when the key is unknown.
class HostActivity {
public:
    virtual ~HostActivity() = default;
    virtual std::string getStringByKey(const std::string& key) = 0;
    virtual std::string getStringByKey2(const std::string& key, const std::string& value) = 0;
    virtual std::string getStringByKey3(const std::string& key, const std::string& a,
                                        const std::string& b) = 0;
    virtual bool myFindAvatarFileAtDisk(const std::string& path) = 0;
    virtual bool myExtraAction(int a, int b) = 0;

    // A secret that only this program on this machine can read, such as the key
    // of saved passwords; made at the first call.
    virtual std::string secret(const std::string& name) = 0;

    // What the host tells the game later, from any thread.
    std::function<void(const std::string& path)> CreateAvatarRet;
    std::function<void(const std::string& key, const std::string& value1, const std::string& value2)>
        SetStringByKey2;
};

// The one host; set at the start, before anything asks it.
HostActivity& host();
void setHost(HostActivity* host);

}  // namespace engine
