/*
 * Describes one news entry with its picture and text.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RNews {
    int news_id = 0;
    std::string image_url;
    std::string description;
    int event_flg = 0;

    /* Turns the number into a yes or no: 0 is false, and any other value, such as 2, is true. */
    bool EventFlg() const { return event_flg != 0; }

    RECORD(RNews, news_id, image_url, description, event_flg)
};

}
