#pragma once

#include "Engine/Assets/Media.h"
#include "Scripts/Player/PlayerData.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// A sortie of a running event: from its tab, to its end on the server.
class EventJourney : public SortieJourney {
protected:
    // The pages of help that open at a first sortie cost more than the rest of it, and are only looked at.
    EventJourney()
    {
        const bool isUnseen = Media::WhatIsLeftOut().pictures;
        Media::LeaveOut({.pictures = isUnseen, .pages = isUnseen});
    }

    void openTab(const std::string& inPlayer, QuickStart::Options inOptions = {})
    {
        begin(inPlayer, std::move(inOptions));
        hurryBattles();
        goTo(MorvekScene::QuestTop);
        tap("EventTab");
        waitFor("OpenPartyButton");
        see("Tab");
    }

    // Of an event whose plain tab leads there. From home.
    void setOutFromEarlierTop()
    {
        hurryBattles();
        goTo(MorvekScene::QuestTop);
        tapUntil([this] { return stage.CanTap("EventTab") && isOpen(); });
        tap("EventTab");
        waitFor("ToEarlierTop");
        see("Tab");
        tap("ToEarlierTop");
        tapUntil([this] { return stage.CanTap("EventQuestTopCommonContent/PartySelectButton") && isOpen(); });
        see("Top");
        tap("EventQuestTopCommonContent/PartySelectButton");
        tap("QuestStartButton");
    }

    void setOut()
    {
        tap("EventContent/OpenPartyButton");
        tap("StartButton/Button");
    }

    // Whatever the field, and however enemies are tuned: 1 is a sure victory, and 32 with a worn-out party a defeat.
    void setDifficulty(int inDifficulty)
    {
        ASSERT_TRUE(stage.Until([this] { return isOut(); }));
        onServer([=](LocalServer::Player& player) {
            LocalServer::Sortie& sortie = player.Get<LocalServer::Sortie>();
            sortie.difficulty = inDifficulty;
            if (sortie.encounter) // who was met already
                sortie.encounter->difficulty = inDifficulty;
        });
    }

    // The next lot of a hundred falls between these.
    void drawLotBetween(int inFirst, int inLast)
    {
        onServer([=](LocalServer::Player& player) {
            const auto nextLot = [](LocalServer::Chance luck) { return luck.Between(1, 100); };
            while (nextLot(player.Luck()) < inFirst || nextLot(player.Luck()) > inLast)
                player.Luck().Next();
        });
    }

    void useUpPasses()
    {
        onServer([](LocalServer::Player& player) {
            while (LocalServer::PassRecord(player).rest > 0)
                LocalServer::PayPass(player);
        });
    }

    void wearOut()
    {
        setDifficulty(32);
        onServer([](LocalServer::Player& player) {
            for (LocalServer::Sword* sword : MembersOf(player, 1)) {
                sword->hp = sword->level = 1;
                std::ranges::fill(sword->soldiers, 0);
            }
        });
    }

    // So badly that the next victory sends the party home.
    void hurtLeader()
    {
        onServer([](LocalServer::Player& player) { MembersOf(player, 1).front()->hp = 1; });
    }

    bool isOut()
    {
        return ask([](LocalServer::Player& player) {
            return player.Get<LocalServer::Sortie>().kind == LocalServer::SortieKind::Event;
        });
    }

    int squareOnServer()
    {
        return ask([](LocalServer::Player& player) { return player.Get<LocalServer::Sortie>().square_id; });
    }

    void restartUntilOffered()
    {
        restart();
        waitFor("YesButton");
    }
};

}
