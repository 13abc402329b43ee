#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/SwordSprites/SwordMarks.h"

namespace Engine {
class GameObject;
class Image;
}

namespace Morvek {

class CardInfoSprite;
class SwordBaseData;
struct SwordMaster;

// A sword's card. View: UI/Card/SwordCard. The screen loads CardInfoSprite, and the sword's picture and name plate
// (SwordData::GetCardPath, GetCardNamePath).
class CardSetupHelper final : public Component {
    COMPONENT(CardSetupHelper, Component)
public:
    // As the album has it.
    void InitializeCard(int inSwordId, const CardInfoSprite& inSprites, Ref<Sprite> inPicture, Ref<Sprite> inName);
    // One that the player owns, with its state and its fatigue.
    void InitializeCard(const SwordBaseData& inSword, const CardInfoSprite& inSprites, Ref<Sprite> inPicture,
                        Ref<Sprite> inName);
    void SetFatigue(const SwordBaseData& inSword, const CardInfoSprite& inSprites);

private:
    void setPictures(Ref<Sprite> inPicture, Ref<Sprite> inName);
    void setForm(int inRarity, int inType, int inSymbol, const CardInfoSprite& inSprites);
    void setState(const SwordBaseData& inSword, const CardInfoSprite& inSprites);
    void setSpirits(SwordData::FatigueType inType, const CardInfoSprite& inSprites);

    Ref<Image> m_backgroundImage, m_swordImage, m_swordNameImage, m_swordTypeImage, m_frameImage;
    Ref<Image> m_kirakiraImage, m_ultimateSymbolImage, m_tokuSymbolImage, m_sakuraImage;
    Ref<Image> m_injuryImage;
    OptionalRef<Image> m_secretaryImage;
    OptionalRef<Image> m_fatigueAreaImage, m_fatigueIconImage, m_fatigueGreatImage, m_fatigueGreatAnimImage;
    OptionalRef<GameObject> m_sakuraAnimGO, m_sakuraGreatAnimGO;
    std::vector<Ref<Image>> m_sakuraPetalFirstImageArray, m_sakuraPetalSecondImageArray;
};

}
