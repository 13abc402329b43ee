/*
 * Sets up both views with VIEW and gives the base tab its orientation link.
 */
#include "Scripts/Events/Kofu/QuestTopEventKofu.h"

#include "Scripts/Common/WebView/LinkParams.h"

namespace Morvek {

VIEW(QuestTopEventKofu)
VIEW(QuestTopEventKofuField)

std::string QuestTopEventKofu::orientationLink() const { return std::string(LinkParams::Events::Kofu); }

}
