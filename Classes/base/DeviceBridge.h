#pragma once

#include <string>

// Everything the phone offers: who the player is, the network, payments, web
// pages, downloads. The host activity answers by key with a text, empty when it
// doesn't know the key. What it finishes later comes back through
// hooks().hostResult.
class DeviceBridge {
public:
    static DeviceBridge& sharedDevice();
    DeviceBridge();  // from now on the host's late results come in

    // Any key, with up to two values.
    std::string getStringByKey(const std::string& key) const;
    std::string getStringByKey2(const std::string& key, const std::string& value) const;
    std::string getStringByKey3(const std::string& key, const std::string& a, const std::string& b) const;

    // "0" without a network; any other answer means there is one.
    std::string getNetworkState() const { return getStringByKey3("getnetworkstate", "", ""); }

    // The device and who stands behind it.
    std::string myOSVersion() const { return getStringByKey("osversion"); }
    std::string myDeviceVersion() const { return getStringByKey("deviceversion"); }
    std::string getPhoneNo() const { return getStringByKey("PhoneNo"); }
    std::string getProvider() const { return getStringByKey("Provider"); }       // "01", "02", "03" or empty
    std::string getPhoneNoAndProvider() const { return getStringByKey("PNP"); }  // who a guest is
    std::string GetMACAddresses() const { return getStringByKey("macAddress"); }
    std::string myGetUniId() const { return getStringByKey("UniId"); }
    std::string getIMEI() const { return getStringByKey("IMEI"); }
    std::string getDistriChannelID() const { return getStringByKey("districhannelid"); }
    std::string getDistriChannelIDNew() const { return getStringByKey("districhannelidnew"); }

    // Portraits: where they are kept, whether one is there, and letting the
    // player make a new one, which comes back as "createavatarret".
    std::string myGetAvatarSavePath() const { return getStringByKey("AvatarPath"); }
    bool myFindFileAtDisk(const std::string& path) const;
    void myExtraAction(int a, int b) const;

    // Web pages and packages.
    void OpenUrlByBrowserView(const std::string& url) const { getStringByKey2("openurlbybrowserview", url); }
    void UpdateGameApk(const std::string& url) const { getStringByKey2("updategameapk", url); }
    // Downloads another game, or starts it when it is there.
    void downloadAPK(const std::string& url, const std::string& parameters) const {
        getStringByKey3("downloadapk", url, parameters);
    }

    // Payments.
    void mySendSMS(const std::string& number, const std::string& text) const {
        getStringByKey3("sendsms", number, text);
    }
    void myCallAlixpay(const std::string& order) const { getStringByKey2("alixpay", order); }
    void myCallwiipay(const std::string& order) const { getStringByKey2("wiipay", order); }
    void OperUrlByJunCardPay(const std::string& url) const { getStringByKey2("openurlbyjuncardpay", url); }
    // Answers the card data enciphered with the key.
    std::string myCallshenzhoufu(const std::string& card, const std::string& key) const {
        return getStringByKey3("shenzhoufu", card, key);
    }
};
