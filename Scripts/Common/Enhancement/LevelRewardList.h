#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"
#include "Scripts/Widgets/Pickers/Num.h"

namespace Engine {
class Text;
}

namespace Morvek {

// One line of what the levels of a sword's bond or of an artifact give.
struct LevelRewardRow {
    enum class StyleType { None, Title, Normal };

    static LevelRewardRow TitleOf(std::string inLevel, bool inIsReceived = false);

    StyleType Style = StyleType::None; // an empty line
    bool IsReceived = false;
    std::string Detail;               // of a title: its level
    std::string TypeTitle, Num, Unit; // only rows with columns show these
};

// Views: UI/Enhancement/RewardLine and RewardColumns.
class LevelRewardItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(LevelRewardItem, AbstractScrollViewGenericsItem)

public:
    void Show(const LevelRewardRow& inRow);

private:
    Ref<GameObject> m_titleGO, m_descriptionGO, m_receivedGO;
    Ref<Text> m_lvText, m_detailText;
    OptionalRef<Text> m_typeText, m_numText, m_unitText;
};

// View: UI/Enhancement/RewardList.
class LevelRewardList final : public AbstractScrollViewGenerics<LevelRewardItem> {
    COMPONENT(LevelRewardList, AbstractScrollview)

public:
    void SetItems(std::vector<LevelRewardRow> inRows); // after InitializeScrollview; it scrolls to the top

private:
    void initialize() override;

    std::vector<LevelRewardRow> m_rows;
};

struct LevelRewardPopupArguments final : AbstractPopupArguments {
    explicit LevelRewardPopupArguments(std::vector<LevelRewardRow> inResultList) : ResultList(std::move(inResultList))
    {
    }

    const std::vector<LevelRewardRow> ResultList;
};

// Tells what a union has brought, a moment after its gauge has come to rest. View: UI/Enhancement/RewardPopup.
class LevelRewardPopup : public AbstractPopupWith<LevelRewardPopupArguments> {
    COMPONENT(LevelRewardPopup, AbstractPopup)

public:
    using Arguments = LevelRewardPopupArguments;
    static constexpr float RESULT_POPUP_WAITE_TIME = 1;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<LevelRewardList> m_rewardList;
};

}
