#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class PurchaseConstants {
public:
    // Of "buy_status", only the second is a failure.
    static constexpr int BUY_SUCCESS_STATUS = 1, BUY_FAILURE_STATUS = 2;

    // Pictures on the static file server, by the language's code and a file name.
    static constexpr const char* GOODS_PATH_FORMAT = "shop/goods/{0}/{1}.png";
    static constexpr const char* BANNER_PATH_FORMAT = "shop/banner/{0}/{1}.png";
    static constexpr const char* GOODS_FILE_NAME_FORMAT_M = "swr_shop_m_{0:06}";
    static constexpr const char* GOODS_FILE_NAME_FORMAT_L = "swr_shop_l_{0:06}";
    static constexpr const char* BANNER_SPECIAL_FILE_NAME = "swr_shop_m_special_sale";
    static constexpr const char* BANNER_EVENT_FILE_NAME_FORMAT = "swr_shop_m_{0:03}";               // by its type
    static constexpr const char* BANNER_SEASON_EVENT_FILE_NAME_FORMAT = "swr_shop_m_{0:03}_{1:03}"; // and its season

    // Goods of which nobody asks how many one has: those that raise a limit, and a few more.
    static constexpr std::array<int, 5> INCREASE_SLOT_LIST {10, 11, 12, 16, 3009};
    static constexpr std::array<int, 1> HIDE_POSSESSION_LIST {47};
};

class ShopConstants {
public:
    // Where a row of the shop is listed: its "category".
    enum : int { SHOP_TYPE_SPECIAL_ONLY = 1, SHOP_TYPE_NORMAL, SHOP_TYPE_EVENT_ONLY, SHOP_TYPE_SPECIAL_AND_EVENT };
    static constexpr int PURCHASE_NUM = 1;
};

}
