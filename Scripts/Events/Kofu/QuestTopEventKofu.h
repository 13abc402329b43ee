/*
 * Ties the common survey tab to this event: the tab supplies its own orientation link and the
 * field its research type, while the rest of their behaviour comes from the two base classes.
 */
#pragma once

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopResearch.h"

namespace Morvek {

// The tab of the survey with the tower defence.
class QuestTopEventKofu final : public AbstractQuestTopResearch {
    COMPONENT(QuestTopEventKofu, AbstractQuestTopResearch)
private:
    std::string orientationLink() const override;
};

class QuestTopEventKofuField final : public AbstractQuestTopResearchField {
    COMPONENT(QuestTopEventKofuField, AbstractQuestTopResearchField)
private:
    int researchType() const override { return EventConst::RESEARCH_KOFU_TYPE; }
};

}
