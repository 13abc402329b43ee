#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class RectTransform;
class Text;
}

namespace Morvek {

class QuestResultBase;
class QuestResultData;
class ThumContentController;

// Who stood in one place of a party. Hidden while nobody did.
class QuestResultMember final : public Component {
    COMPONENT(QuestResultMember, Component)
public:
    Ref<ThumContentController> Thumbnail;
    Ref<Text> MemberNameText;
    Ref<RectTransform> StatusParent; // his wounds are written there
    Ref<GameObject> PartyDefeatedGO;
};

// So many of so many. The first number stands left of the other, however long that is.
class ExtraResultRow final : public Component {
    COMPONENT(ExtraResultRow, Component)
public:
    void Initialize(int inMax);

    Ref<Text> AmountLabel;
    OptionalRef<Text> AmountMaxLabel;
};

// One side: its name and gauge, six members, and what it has lost and defeated. View: Earlier/Side.
class QuestResultSide final : public Component {
    COMPONENT(QuestResultSide, Component)
public:
    Ref<Text> PartyNameLabel;
    Ref<Image> MeterGaugeImage;
    std::vector<Ref<QuestResultMember>> Members;
    Ref<ExtraResultRow> Survival, DefeatedSoldiers, Death;
    Ref<GameObject> ExtraResults; // the three of them, and the line above
};

// The first panel of the earlier result: how both sides have come out of the battle.
class QuestResultBattle final : public Component {
    COMPONENT(QuestResultBattle, Component)
public:
    void InitializeBattleResult(QuestResultBase& inResult);

    // ---- For a result without an enemy, whose names and wounds come in by themselves.
    void SetupPlayerPartyInfo();
    Task<> ShowPlayerTextFadeEffect(CancellationToken inToken);

    Ref<QuestResultSide> Player, Enemy;

private:
    Ref<Text> m_playerNameLabel, m_playerLevelLabel;
    Ref<GameObject> m_playerNameParent; // of the player's wounds, where there is no enemy
    Ref<QuestResultBase> m_resultClass;
};

}
