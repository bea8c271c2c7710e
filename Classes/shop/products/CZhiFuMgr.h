#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Product.h"

class NetworkMsgReceiver;

// All that the client knows about products. CZhiFuOper fills the lists, the shop
// and the offers read them. In memory only.
class CZhiFuMgr {
public:
    static CZhiFuMgr& sharedCZhiFuMgr();
    // Once, at the start: takes the products that the host finds in an app store.
    static void addAnswers(NetworkMsgReceiver& receiver);

    // ---- The catalogue ----------------------------------------------------

    Products signCards, cardCounters, chips, loudspeakers, vip;
    Products firstPurchase;  // also among the chips
    Products direct;         // sold at the table in a single step
    // Null for a type without a list.
    Products* listOf(ProductType type);

    // What the player chose last; the card forms read it.
    ProductInfoNew current;

    // ---- Products by pay code ---------------------------------------------

    bool addProductByPayType(const std::string& code, const T_ProductInfo* product);
    const std::vector<T_ProductInfo>* getProductListByPaytype(const std::string& code) const;
    bool isProductlistContain(const std::string& code) const { return byPayCode_.contains(code); }
    // False, and "out" unchanged, when there is none.
    bool getProductInfoByPaytypeAndProductID(const std::string& code, const std::string& key,
                                             T_ProductInfo& out) const;
    // The same by a whole key, which names its pay code.
    bool getProductInfoByProductID(const std::string& key, T_ProductInfo& out) const;

    // ---- Paying by short message ------------------------------------------

    // Asks the gateway for the message that pays, and has the host send it.
    void YiFuTongPurchase(std::uint64_t user, const std::string& price, const std::string& goodid) const;

private:
    std::map<std::string, std::vector<T_ProductInfo>> byPayCode_;

public:
    // ---- Legacy -----------------------------------------------------------

    // Pay types and exchanges. False for a pay type that the player's carrier doesn't serve.
    bool addPayType(const T_PaytypeInfo* type);
    const std::vector<T_PaytypeInfo>& getPayTypeList() const { return payTypes_; }
    void clearAllPaytype() { payTypes_.clear(); }

    void addProductExchange(const SExchangeInfo& entry) { exchanges_.push_back(entry); }
    const std::vector<SExchangeInfo>& getExchangeList() const { return exchanges_; }
    int getExchangeListSize() const { return static_cast<int>(exchanges_.size()); }
    bool isExchangelistContain() const { return !exchanges_.empty(); }
    bool getExchangeInfo(int index, SExchangeInfo& out) const;
    void clearExchange() { exchanges_.clear(); }

    // The book of orders.
    using Orders = std::map<std::string, T_PayRequestInfo>;

    static std::string generatePaySerialNO() { return "0001"; }
    void addRunningOrderByOrderID(const std::string& id, const T_PayRequestInfo& order);
    bool isOrderContainInRunningList(const std::string& id) const { return running_.contains(id); }
    bool isOrderRunning(const std::string& serialNumber) const;
    bool getProductInfoByOrderID(const std::string& id, T_ProductInfo& out) const;
    bool MarkSuccessOrderByOrderID(const std::string& id) { return settle(id, succeeded_); }
    bool MarkFailedOrderByOrderID(const std::string& id) { return settle(id, failed_); }
    void cearRuningOrderlist();  // they all count as failed
    const Orders& getRunningRequestInfoList() const { return running_; }
    const Orders& succeededOrders() const { return succeeded_; }
    const Orders& failedOrders() const { return failed_; }

    // Forgetting; the catalogue stays.
    void recycleProductInfo();  // products by pay code, and orders
    void clearPaytypeAndProduct();
    void uninit() { clearPaytypeAndProduct(); }

private:
    bool settle(const std::string& id, Orders& outcome);

    std::vector<T_PaytypeInfo> payTypes_;
    std::vector<SExchangeInfo> exchanges_;
    Orders running_, succeeded_, failed_;
};

// The one store of products, for short.
inline CZhiFuMgr& products() { return CZhiFuMgr::sharedCZhiFuMgr(); }
