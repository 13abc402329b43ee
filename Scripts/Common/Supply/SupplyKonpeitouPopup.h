#pragma once

#include "Scripts/Common/Supply/SupplyItem.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Morvek {

class IconWarningMessage;
class MorvekMeter;
class MorvekSlider;
class SwordHelper;
class ThumContentController;

struct SupplyKonpeitouPopupArguments final : AbstractPopupArguments {
    SupplyKonpeitouPopupArguments(Shared<SwordBaseData> inSword, Shared<SupplyItem> inItem,
                                  Ref<ThumContentController> inThumbnailPrefab)
        : SwordData(std::move(inSword)), ItemData(std::move(inItem)), ThumbnailPrefabComponent(inThumbnailPrefab)
    {
    }

    const Shared<SwordBaseData> SwordData; // below its last level
    const Shared<SupplyItem> ItemData;     // in stock
    const Ref<ThumContentController> ThumbnailPrefabComponent;
};

// Asks how many candies a sword shall have, and shows what they would make of it. It offers no more than take the sword
// to its next form, or to its last level.
class SupplyKonpeitouPopup final : public AnsweringPopup<int, AbstractPopupWith<SupplyKonpeitouPopupArguments>> {
    COMPONENT(SupplyKonpeitouPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<SupplyKonpeitouPopupArguments> inArguments, CancellationToken inToken) override;
    void setupLimits();
    void updateExpStatus(int inAmount);

    Ref<Image> m_itemImage;
    Ref<Text> m_itemName, m_description;
    Ref<BeforeAfterAmount> m_beforeAfterAmount;
    Ref<MorvekSlider> m_morvekSlider;
    Ref<IconWarningMessage> m_warning;
    Ref<Text> m_swordNameText, m_beforeLevelText, m_afterLevelText, m_getExpText, m_needExpText, m_overExpText;
    Ref<GameObject> m_overExpGO;
    Ref<MorvekMeter> m_levelMeter;
    Ref<SwordHelper> m_swordHolder;
    Ref<Button> m_useButton;

    int m_raiseLimitLevel = 0;
    int64_t m_maxExp = 0;
    int m_usableAmount = 0;
};

}
