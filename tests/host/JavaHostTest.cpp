/*
 * Starts a real Java machine inside the test process and plays the program on a phone written in
 * Java. The constructor creates the machine, turnOn() has the Java class start the program, and
 * then the test taps as a player does. What the program asks of engine::host() is answered in
 * Java, so strings and exceptions cross the border both ways.
 */
#include <dlfcn.h>
#include <gmock/gmock.h>
#include <jni.h>

#include "CardPlayer.h"
#include "NetworkMsgReceiver.h"
#include "Screen.h"
#include "engine/Host.h"

using engine::Director;
using testing::ElementsAre;

// With this function Java takes the test itself for the library that the phone loads.
extern "C" JNIEXPORT jint JNICALL JNI_OnLoad_doudizhu(JavaVM* machine, void* reserved) {
    EXPECT_EQ(JNI_OnLoad(machine, reserved), JNI_VERSION_1_4);
    // Java accepts a library that is linked into the program itself only if it answers 1.8 or
    // later, so the 1.4 of the real JNI_OnLoad can't be passed on.
    return JNI_VERSION_1_8;
}

// Java keeps some memory until the process ends.
extern "C" const char* __lsan_default_suppressions() { return "leak:libjvm.so"; }

namespace {

// The program on the phone of Phone.java.
class JavaPhone : public testing::Test, public Screen {
protected:
    JavaPhone() {
        // The options hold bare pointers into these three strings, so the strings have to live
        // until the machine has been created.
        std::string classes = "-Djava.class.path=" JAVA_CLASSES;
        std::string pictures = "-DResourcePath=" + resources().string();
        std::string data = "-DDataPath=" + folder().string();
        JavaVMOption options[] = {{classes.data()}, {pictures.data()}, {data.data()}};
        JavaVMInitArgs arguments{JNI_VERSION_1_8, std::size(options), options};
        JavaVM* machine = nullptr;
        // A process can create just one Java machine, so a second test with this fixture needs a
        // process of its own.
        if (JNI_CreateJavaVM(&machine, reinterpret_cast<void**>(&java_), &arguments) != JNI_OK)
            throw std::runtime_error("Java doesn't start");
    }

    void turnOn() {
        const jclass phone = java_->FindClass("doudizhu/Phone");
        java_->CallStaticVoidMethod(phone, java_->GetStaticMethodID(phone, "turnOn", "()V"));
        // An exception in Java doesn't unwind C++ code. It stays pending until somebody looks, and
        // further JNI calls would be invalid meanwhile.
        ASSERT_FALSE(java_->ExceptionCheck());
    }

    CardPlayer player{*this};

private:
    JNIEnv* java_ = nullptr;
};

}  // namespace

TEST_F(JavaPhone, PlaysAHand) {
    turnOn();
    EXPECT_EQ(Director::shared().frameSize(), (engine::Size{720, 1280}));
    std::vector<std::string> results;
    for (const char* key : {"payment", "createavatarret"}) {
        NetworkMsgReceiver::sharedNetworkMsgReceiver().handleHostResult(
            key, [&](const std::string& value1, const std::string& value2) {
                results.push_back(value1 + value2);
            });
    }
    pass(2.5f);
    // The emoji takes two UTF-16 units in Java, and JNI's modified UTF-8 would write them as two
    // separate halves. It arrives whole only if the conversion joins them.
    EXPECT_THAT(results, ElementsAre("paid 😀", "face.png"));

    tap("单机斗地主");
    pass(0.2f);
    tap("开始");
    player.playHand(0, [&] { return player.isAskedToPlay(); });
    EXPECT_EQ(Director::shared().frameSize(), (engine::Size{1600, 900}));
    // The phone is turned on a second time in the middle of a hand, while the player is being
    // asked, and the same question must still stand afterwards.
    turnOn();
    pass(0.2f);
    EXPECT_TRUE(player.isAskedToPlay()) << "the game goes on where it was";
    player.playHand(0);

    auto& host = engine::host();
    EXPECT_EQ(host.getStringByKey("no such key"), "");
    // The exception has to end as an empty answer and be cleared, since the calls below go into
    // Java again.
    EXPECT_EQ(host.getStringByKey2("throws", ""), "");
    EXPECT_FALSE(host.myExtraAction(1, 0)) << "the host doesn't have it";
    EXPECT_EQ(host.getStringByKey2("echo", "😀"), "😀");
    EXPECT_TRUE(host.myFindAvatarFileAtDisk(folder()));
}

TEST(JavaLibrary, CanBeLoaded) {
    // RTLD_NOW resolves all symbols at once, so a function that the library lacks fails here and
    // not at its first call.
    void* const library = dlopen(LIBRARY, RTLD_NOW);
    ASSERT_TRUE(library) << dlerror();
    EXPECT_TRUE(dlsym(library, "JNI_OnLoad"));
}
