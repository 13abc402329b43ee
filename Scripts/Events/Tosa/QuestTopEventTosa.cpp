/*
 * Registers the views of the survey's tab and field, and gives the tab's orientation link.
 */
#include "Scripts/Events/Tosa/QuestTopEventTosa.h"

#include "Scripts/Common/WebView/LinkParams.h"

namespace Morvek {

VIEW(QuestTopEventTosa)
VIEW(QuestTopEventTosaField)

std::string QuestTopEventTosa::orientationLink() const { return std::string(LinkParams::Events::Tosa); }

}
