/*
 * On waking, swaps in the sparring sprite if the current battle is a practice; without a battle
 * the usual picture stays.
 */
#include "Scripts/Battle/Views/ShooterPicture.h"

#include "Scripts/Battle/Driver/BattleBase.h"

namespace Morvek {

VIEW(ShooterPicture, m_sparringSprite)

void ShooterPicture::awake()
{
    if (const Ref<BattleBase> battle = BattleBase::Instance();
        battle && battle->BattleType == BattleBase::BattleTypeEnum::Practice)
        SetOverrideSprite(m_sparringSprite);
}

}
