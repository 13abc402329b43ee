/*
 * Adds the survey to the event's top screen: the shared research bases do the work, and these two
 * classes supply just a link and a type.
 */
#pragma once

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopResearch.h"

namespace Morvek {

// The tab of the survey with the moving boss.
class QuestTopEventTosa final : public AbstractQuestTopResearch {
    COMPONENT(QuestTopEventTosa, AbstractQuestTopResearch)
private:
    std::string orientationLink() const override;
};

class QuestTopEventTosaField final : public AbstractQuestTopResearchField {
    COMPONENT(QuestTopEventTosaField, AbstractQuestTopResearchField)
private:
    // This constant is all that sets the field apart from its base.
    int researchType() const override { return EventConst::RESEARCH_TOSA_TYPE; }
};

}
