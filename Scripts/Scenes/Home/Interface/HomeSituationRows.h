#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Localization/TermKey.h"

namespace Engine {
class Text;
}

// The rows of the situation panel.
namespace Morvek {

class MorvekRectFrame;

// A party or a slot. Its record is looked up in each frame, since a reply replaces the records; without one it is
// shown as not opened.
class AbstractHomeSlotSituation : public Component {
    COMPONENT(AbstractHomeSlotSituation, Component)
public:
    void Initialize(int inNumber); // from 1

protected:
    virtual TermKey labelFormat() const = 0;
    // Fills the row's own texts. False for a party or a slot that isn't opened.
    virtual bool showState(int inNumber) = 0;

    void onEnable() override { update(); }
    void update() override;

private:
    Ref<GameObject> m_disabledOverlayGO;
    Ref<MorvekRectFrame> m_rectFrame;
    Ref<Text> m_labelText;
    int m_number = 0;
};

class HomeConquestSituation final : public AbstractHomeSlotSituation {
    COMPONENT(HomeConquestSituation, AbstractHomeSlotSituation)
private:
    TermKey labelFormat() const override;
    bool showState(int inNumber) override;

    Ref<Text> m_statusText;
    Ref<Text> m_fieldIdText;
    Ref<Text> m_fieldNameText;
};

class HomeForgeSituation final : public AbstractHomeSlotSituation {
    COMPONENT(HomeForgeSituation, AbstractHomeSlotSituation)
private:
    TermKey labelFormat() const override;
    bool showState(int inNumber) override;

    Ref<Text> m_statusText;
};

class HomeRepairSituation final : public AbstractHomeSlotSituation {
    COMPONENT(HomeRepairSituation, AbstractHomeSlotSituation)
private:
    TermKey labelFormat() const override;
    bool showState(int inNumber) override;

    Ref<Text> m_swordNameText;
    Ref<Text> m_remainingTimeText;
};

// The two swords of one duty.
class HomeDutySituation final : public Component {
    COMPONENT(HomeDutySituation, Component)
public:
    static std::string StatusText(); // of all three duties, which run together

    void Initialize(const std::string& inSwordName1, const std::string& inSwordName2);

private:
    Ref<Text> m_swordName1;
    Ref<Text> m_swordName2;
};

}
