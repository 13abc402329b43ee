#pragma once

#include "Scripts/Events/Research/ResearchData.h"
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

namespace Engine {
class Text;
}

namespace Morvek {

class VisibleAnimator;

// The panel that a variant has beside the survey's: the steps that are left, and whatever else it counts.
class AbstractResearchMapUi : public AbstractEventMapUI {
    COMPONENT(AbstractResearchMapUi, AbstractEventMapUI)
public:
    void Initialize(Shared<ResearchData> inData);
    void UpdateActionPointAmount();
    Task<> ShowUI(CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);

protected:
    virtual void refresh() { UpdateActionPointAmount(); } // all that it shows
    virtual bool isOnPaper() const { return false; }      // the number of steps, else on lacquer
    ResearchData& research() const { return *m_data; }
    Task<bool> askForSteps(std::string inTitle, std::string inText, int inCost, CancellationToken inToken);

private:
    Shared<ResearchData> m_data;
    Ref<Text> m_actionPointText;
    Ref<VisibleAnimator> m_visibleAnimator;
};

}
