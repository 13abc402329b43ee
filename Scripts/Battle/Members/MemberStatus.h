#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class GameObject;
class Image;
class Text;
}

namespace Morvek {

class Asset;
class BattleEquipSlot;
class SwordInfo;
class ThumContentController;

enum class Recovered { Sword, Soldiers, Both };

// One member in the party strips of the earlier maps: face, health, soldiers, horse and marks. View:
// UI/Quest/MemberStatus.
class MemberStatus final : public Component {
    COMPONENT(MemberStatus, Component)

public:
    static void SetAssetLoad(std::vector<Asset>& ioAssetList); // its marks and icons

    // The first leads, unless it is the secretary, whose mark takes that place. Hidden for a sword without a picture,
    // grey for one that sits out the sortie's battles.
    void SetPartyMemberInfoEach(const SwordInfo& inSword, int inIndex);
    void SetBattleSwordInfo(const SwordInfo& inSword, bool inIsLeader); // the same, without horse picture and secretary
    void SetFatigue(int inFatigue);
    // From what is shown to what the sword has now: first its soldiers come back, then its health. Cancelled, it shows
    // the end at once.
    Task<> PlayRecovery(Shared<SwordInfo> inSword, int inIndex, Recovered inWhat, CancellationToken inToken);

    bool isEnemy = false;
    int serialID = 0, swordId = 0;
    int mHp = 0, mMaxHp = 0;

private:
    void setGrayOut(bool inIsGray);
    void showHp(int inHp, int inInjury);
    void showSoldiers(const SwordInfo& inSword);

    Ref<ThumContentController> m_thumbnail;
    Ref<Image> m_hpGauge, m_horseIcon;
    Ref<Text> m_hpText;
    Ref<GameObject> m_secretaryIconGO;
    std::vector<Ref<BattleEquipSlot>> m_soldiers;
};

}
