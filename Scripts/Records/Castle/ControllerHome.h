/*
 * Row types shared by the home replies, in a struct without data of its own. HomeIndexApi and
 * HomeNewsApi take the notice times, and the bean record serves both as a part of the index and as
 * a base.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Rows/RVoice.h"

namespace Morvek {

struct ControllerHome {
    struct RNoticeUpdatedAt {
        std::string news;
        std::string info;
        std::string event;
        std::string other;

        RECORD(RNoticeUpdatedAt, news, info, event, other)
    };

    struct RThrowBean {
        OrderedMap<int, int> item;
        int use_num = 0;
        // The default 0 is none of these warnings.
        int throw_status = 0; // warning: 1 few beans, 2 a new sword, 3 an injury
        std::string notice_text;

        RECORD(RThrowBean, item, use_num, throw_status, notice_text)
    };

    struct RTanabata {
        using RVoice = Morvek::RVoice;

        Maybe<RVoice> voice;
        int tanzaku_id = 0; // 0: none hangs

        RECORD(RTanabata, voice, tanzaku_id)
    };

    // HomeStartUpApi extends this with leave and letter, while the leave and back replies use it
    // as it is; a field added here reaches all three.
    struct REvolution {
        struct RBack {
            int serial_id = 0;
            std::string finished_at;

            RECORD(RBack, serial_id, finished_at)
        };

        Maybe<RBack> back;

        RECORD(REvolution, back)
    };
};

}
