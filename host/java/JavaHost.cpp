// A phone's host, written in Java. It loads the game as a library and calls the functions
// at the end of this file; the game asks it through static methods of two classes. Besides
// the keys of DeviceBridge it answers "ResourcePath" with the folder of pictures, sounds and
// texts, and "DataPath" with one for the game's own files, which no other program may read.

#include <jni.h>

#include "Program.h"
#include "SecretFolder.h"
#include "engine/Director.h"
#include "engine/Host.h"

using engine::Director;

namespace {

constexpr const char* activity = "doudizhu/Activity";
constexpr const char* utility = "doudizhu/Utility";

JavaVM* machine = nullptr;

// ---- Texts. Java's strings convert themselves: its native functions for UTF-8 write
// emoji in a way of their own.

jstring toJava(JNIEnv& java, const std::string& text) {
    const auto size = static_cast<jsize>(text.size());
    const jbyteArray bytes = java.NewByteArray(size);
    java.SetByteArrayRegion(bytes, 0, size, reinterpret_cast<const jbyte*>(text.data()));
    const jclass type = java.FindClass("java/lang/String");
    const jmethodID create = java.GetMethodID(type, "<init>", "([BLjava/lang/String;)V");
    return static_cast<jstring>(java.NewObject(type, create, bytes, java.NewStringUTF("UTF-8")));
}

std::string fromJava(JNIEnv& java, jobject text) {
    if (!text) return {};
    const jclass type = java.FindClass("java/lang/String");
    const jmethodID getBytes = java.GetMethodID(type, "getBytes", "(Ljava/lang/String;)[B");
    const auto bytes =
        static_cast<jbyteArray>(java.CallObjectMethod(text, getBytes, java.NewStringUTF("UTF-8")));
    std::string copy(java.GetArrayLength(bytes), '\0');
    java.GetByteArrayRegion(bytes, 0, java.GetArrayLength(bytes), reinterpret_cast<jbyte*>(copy.data()));
    return copy;
}

// ---- Questions

// What the methods give and take besides texts.
bool fromJava(JNIEnv&, jboolean isSo) { return isSo; }
jint toJava(JNIEnv&, int number) { return number; }

// Calls a static method. The answer is empty when the host doesn't have it, and when it throws.
template <class Answer, class... Values>
auto ask(Answer (JNIEnv::*call)(jclass, jmethodID, ...), const char* type, const char* name,
         const char* signature, const Values&... values) {
    JNIEnv* java = nullptr;
    machine->GetEnv(reinterpret_cast<void**>(&java), JNI_VERSION_1_4);
    java->PushLocalFrame(32);
    decltype(fromJava(*java, Answer())) result{};
    const jclass host = java->FindClass(type);
    if (const jmethodID method = host ? java->GetStaticMethodID(host, name, signature) : nullptr) {
        const Answer answer = (java->*call)(host, method, toJava(*java, values)...);
        if (!java->ExceptionCheck()) result = fromJava(*java, answer);
    }
    java->ExceptionClear();
    java->PopLocalFrame(nullptr);
    return result;
}

class JavaHost final : public engine::HostActivity {
public:
    std::string getStringByKey(const std::string& key) override {
        return ask(askText, activity, "getStringByKey", "(Ljava/lang/String;)Ljava/lang/String;", key);
    }
    std::string getStringByKey2(const std::string& key, const std::string& value) override {
        return ask(askText, utility, "getStringByKey2",
                   "(Ljava/lang/String;Ljava/lang/String;)Ljava/lang/String;", key, value);
    }
    std::string getStringByKey3(const std::string& key, const std::string& a, const std::string& b) override {
        return ask(askText, utility, "getStringByKey3",
                   "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)Ljava/lang/String;", key, a, b);
    }
    bool myFindAvatarFileAtDisk(const std::string& path) override {
        return ask(askYesOrNo, activity, "myFindAvatarFileAtDisk", "(Ljava/lang/String;)Z", path);
    }
    bool myExtraAction(int a, int b) override {
        return ask(askYesOrNo, utility, "myExtraAction", "(II)Z", a, b);
    }
    std::string secret(const std::string& name) override { return secrets_.secret(name); }

private:
    static constexpr auto askText = &JNIEnv::CallStaticObjectMethod;
    static constexpr auto askYesOrNo = &JNIEnv::CallStaticBooleanMethod;

    SecretFolder secrets_{getStringByKey("DataPath") + "/secrets"};
};

}  // namespace

// ---- What the host calls

extern "C" {

JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    machine = vm;
    return JNI_VERSION_1_4;
}

// The phone has a surface to draw on. It makes a new one whenever the player comes back, but
// the game starts only once and lives until the process ends.
JNIEXPORT void JNICALL Java_doudizhu_Renderer_nativeInit(JNIEnv*, jobject, jint width, jint height) {
    static Program* program = nullptr;
    if (program) return;
    Director::shared().setFrameSize({static_cast<float>(width), static_cast<float>(height)});
    auto& host = *new JavaHost;
    program = new Program(host.getStringByKey("ResourcePath"), host.getStringByKey("DataPath"), host);
}

// Results come on any thread, and perhaps before the game has started: the next frame takes them.
JNIEXPORT void JNICALL Java_doudizhu_Activity_CreateAvatarRet(JNIEnv* java, jobject, jstring path) {
    Director::shared().post([path = fromJava(*java, path)] { engine::host().CreateAvatarRet(path); });
}

JNIEXPORT void JNICALL Java_doudizhu_Activity_SetStringByKey2(JNIEnv* java, jobject, jstring key,
                                                              jstring value1, jstring value2) {
    Director::shared().post(
        [key = fromJava(*java, key), value1 = fromJava(*java, value1), value2 = fromJava(*java, value2)] {
            engine::host().SetStringByKey2(key, value1, value2);
        });
}
}
