#include "Scripts/Events/Koikoi/Earlier/KoikoiQuestTop.h"

#include "Scripts/Common/WebView/LinkParams.h"

namespace Morvek {

VIEW(KoikoiQuestTop)

std::string KoikoiQuestTop::orientationLink() const { return std::string(LinkParams::Events::KoiKoi); }

}
