/*
 * Fills one entry of the formation list, and sets or takes away the frame around it.
 */
#include "Scripts/Battle/PreBattle/FormationSelect.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(FormationSelect, SelectToggle, m_backgroundImage, m_frameImage, m_formationName, m_advantageText,
     m_increaseTextArray, m_decreaseTextArray)

namespace {

void fill(const std::vector<Ref<Text>>& inSlots, const FormationSelect::Names& inNames)
{
    // Goes by the slots, not by the names: with three slots and one name the last two are emptied,
    // and names beyond the last slot are dropped.
    for (size_t i = 0; i < inSlots.size(); ++i)
        inSlots[i]->SetText(i < inNames.size() ? inNames[i] : "");
}

}

void FormationSelect::Initialize(BattleData::FormationIdEnum inId, Ref<Sprite> inPicture, const std::string& inName,
                                 const Names& inRaised, const Names& inLowered)
{
    FormationId = inId;
    m_backgroundImage->SetSprite(inPicture);
    m_formationName->SetText(inName);
    fill(m_increaseTextArray, inRaised);
    fill(m_decreaseTextArray, inLowered);
    // Clears frame and label, so an entry that needs a frame must get it after Initialize.
    ShowFrame(nullptr, "");
}

void FormationSelect::ShowFrame(Ref<Sprite> inFrame, const std::string& inLabel)
{
    m_frameImage->SetSprite(inFrame);
    m_frameImage->GetGameObject().SetActive(bool(inFrame));
    m_advantageText->SetText(inLabel);
}

}
