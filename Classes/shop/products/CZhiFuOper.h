#pragma once

#include <cstdint>
#include <set>
#include <string>

#include "Product.h"

// What is done with products: loading the catalogue into CZhiFuMgr, picking one
// out of it, and buying it.
class CZhiFuOper {
public:
    static CZhiFuOper& sharedCZhiFuOper();

    // ---- The catalogue ----------------------------------------------------
    // NOTIFICATION_PRODUCT_RESPONSE tells of every list that has arrived.

    // Asks for all lists, unless the last batch of queries is still under way. When
    // there are chips to sell already, only for the empty ones whose query failed.
    void request_iap_products();
    void onpurchaseinfochange();
    void onRequestIapProductsTimeout() { answered_ = idle; }

    // What the web service said last time counts until it answers anew.
    void queryProductListNormal(ProductType type);
    void queryProductListDirect();
    void queryProductListFirst();

    // ---- Picking a product; false, and "out" unchanged, when there is none --

    // The smallest pack with at least so many chips; the largest, when none has.
    bool getMoneyByLimit(std::int64_t chips, ProductInfoNew& out) const;
    // The first pack of chips at exactly this price.
    bool getItemByMoney(const std::string& price, ProductInfoNew& out) const;
    bool getMoneyByRetroactiveCard(const std::string& productType, ProductInfoNew& out) const;
    bool getMoneyByJipaiqi(const std::string& productType, ProductInfoNew& out) const;

    // ---- Buying (pay/Channels.cpp) ----------------------------------------

    // Hands the purchase to the channel of its pay type and waits for nothing:
    // the chips come with the game server's message that they were paid for. The program
    // looks out for them, too.
    void purchase(const ProductInfoNew& order) const;
    void queryOrderByOrderID(const std::string& id) const;

private:
    static constexpr int idle = -1;

    int answered_ = idle;               // typed queries of the last batch
    std::set<const Products*> failed_;  // lists to ask for again
    int nextOrder_ = 0;

public:
    // ---- Legacy ---------------------------------------------------------------

    void queryPayTypeList();                                  // NOTIFICATION_PAYTYPE_RESPONSE
    void queryProductListByPaytype(const std::string& code);  // NOTIFICATION_PRODUCT_RESPONSE
    void queryExchangeList();                                 // NOTIFICATION_EXCHANGE_RESPONSE
    // An order number of the client's own making.
    std::string getOrderID();
};

// For short.
inline CZhiFuOper& payments() { return CZhiFuOper::sharedCZhiFuOper(); }
