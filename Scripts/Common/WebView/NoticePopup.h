#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Common/WebView/WebViewPage.h"

namespace Morvek {

class NoticePopup {
public:
    struct Arguments final : Counted {
        NoticePage PageType;
        bool IsMaintenance;
        explicit Arguments(NoticePage inPageType, bool inIsMaintenance = false)
            : PageType(inPageType), IsMaintenance(inIsMaintenance)
        {
        }
    };
};

}
