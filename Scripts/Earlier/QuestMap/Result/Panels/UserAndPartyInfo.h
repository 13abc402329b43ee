#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/SwordCells/SwordInitArguments.h"
#include "Scripts/Player/PartyPlace.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class FormationPartyStatus;
class QuestResultData;
class SwordBaseData;
class SwordHelper;

// The player and the party as they stand after the battle, while the earlier result asks how to go on.
class UserAndPartyInfo final : public Component {
    COMPONENT(UserAndPartyInfo, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Initialize(const QuestResultData& inData);
    void UpdatePartyInfo(); // from the player's store; nothing before it is initialised

private:
    void showMember(SwordHelper& ioCell, const SwordBaseData& inSword) const;

    Ref<GameObject> m_userInfoContentGO, m_swordContentsGO;
    Ref<FormationPartyStatus> m_swordAndEquipPrefab;
    Ref<Text> m_userNameText, m_levelText, m_partyNameText;
    Ref<Image> m_meterGaugeImage;

    SwordInitArguments m_cellArguments {.CanAdd = {.icon = true, .equipIcon = true}};
    std::vector<Ref<SwordHelper>> m_swordList;
    std::optional<PartyPlace> m_party;
};

}
