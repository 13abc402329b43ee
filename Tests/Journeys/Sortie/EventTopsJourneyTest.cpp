/*
 * Shows the tops of different events one after another inside a single running event scene. SetUp
 * fills one reply, m_event, with counters for all the cases and removes the top that the scene
 * opened with. show then loads a top's prefab, lets it name the assets it wants for m_event, loads
 * those that exist and initializes it. The test reads one text from each top, collects the form
 * fields it adds for a sortie, and destroys it before the next.
 */
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopCommonContent.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Tests/Journeys/PlayerJourney.h"

using namespace Morvek;

namespace Morvek {

// Tops whose events the server doesn't hold yet are shown in the place of the vault's, with a reply made here.
class EventTopsJourney : public PlayerJourney {
protected:
    void SetUp() override
    {
        begin("delver",
              {.at = MorvekScene::EventTop, .changes = "set Guides {\"has_seen_all\": true}", .language = "ja"});
        m_event.now_field = 1;
        m_event.cost.emplace() = {.rest = 2, .max = 6, .recover = {300, 900, 1800}};
        // The numbers differ so that each can be recognised in the table below: 3 comes back as
        // TreasureTop's count, 4 as TsukimiTop's amount, 345 in Setsubun and 7 as JurakudaiTop's
        // broken swords.
        m_event.field.Set(1, {1, true, 1});
        m_event.instrument.Set(25, 3);
        m_event.collection_item.Set(1, {4, 10});
        m_event.setsubun.emplace() = {12, 345};
        m_event.research.emplace() = {.progress_status = 1, .sword_break_count = 7};
        Destroy(&Scenes::FindComponent<AbstractEventQuestTop>()->GetGameObject());
    }

    // The clone hangs under the event panel, and the reference is good until the caller destroys
    // its game object.
    AbstractEventQuestTop& show(const std::string& inPath)
    {
        auto* const panel = Scenes::FindComponent<EventQuestTopCommonContent>();
        Ref<GameObject> prefab;
        loadAssets({Asset(inPath, prefab)});
        auto& top = *Clone(*prefab, &panel->GetGameObject()).GetComponent<AbstractEventQuestTop>();
        std::vector<Asset> wanted, assets;
        // The top picks its assets by what m_event holds, so the reply has to be filled before
        // this, and the assets have to be loaded before Initialize.
        top.SetAssetLoad(wanted, m_event);
        for (const Asset& asset : wanted) {
            if (AssetBundleManager::Instance()->AssetPathExists(
                    asset.AssetPath)) // the event's own pictures are missing
                assets.push_back(asset);
        }
        loadAssets(assets);
        top.Initialize(
            {m_event, *Scenes::FindComponent<QuestTopPartyScrollController>(), panel->GetGameObject(), panel});
        return top;
    }
    static std::string pathOf(std::string_view inName)
    {
        // The ending of the name chooses the folder: "Edo" is filled into the path under
        // Events/Major, while "TempoEdoTop" is taken from UI/Event under its full name.
        if (!inName.ends_with("Top"))
            return Format("Morvek/Assetbundle/Events/Major/{}/QuestTopOld/ContentPrefab.prefab", inName);
        return AssetPathUtil::GetAssetbundleCommonPath("UI/Event/" + std::string(inName),
                                                       AssetPathUtil::TypeEnum::prefab);
    }

    SallyApi::REvent m_event;
};

TEST_F(EventTopsJourney, EachShowsItsCountersAndAddsItsFields)
{
    struct Case {
        const char* view;
        const char* text;
        const char* words;
        const char* form;
    };
    const Case cases[] {
        {"TreasureTop", "Flutes/Count", "3", "item_id=0"},
        {"TsukimiTop", "ItemAmountText", "4", ""},
        {"Setsubun", "EnemySoldierDestroyText", "345", ""},
        {"KunrenTop", "Field1/MainName", "小判蔵", "item_id="},
        {"Hanabi", "Held", "0/", "item_id=0"},
        {"Koikoi", "Held", "0", "item_id=0"},
        {"Edo", "KeyItemNumText", "0", "item_id=0"},
        {"JurakudaiTop", "EnemyBreakCountText", "7", "event_field_id=1"},
        {"TempoEdoTop", "FieldText", "", "event_field_id=1"},
        {"TosaTop", "FieldText", "", "event_field_id=1"},
        {"KumamotoTop", "FieldText", "", "event_field_id=1"},
    };
    for (const auto& [view, text, words, form] : cases) {
        AbstractEventQuestTop& top = show(pathOf(view));
        stage.Pass(0.3);
        EXPECT_TRUE(stage.Read(text).contains(words)) << view << ": " << stage.Read(text);
        see(view);
        // Starts with 9, so that an expected event_field_id=1, as for JurakudaiTop, can't be met
        // by what was put in here but has to come from the top.
        FormFields fields {{"event_field_id", "9"}};
        top.AddEventSallyParam(fields);
        std::string sent;
        for (const auto& [name, value] : fields)
            sent += name + "=" + value + " ";
        EXPECT_TRUE(sent.contains(form)) << view << ": " << sent;
        // Gone at once, because the next top may use the same names: Hanabi and Koikoi both have a
        // text called Held.
        DestroyNow(&top.GetGameObject());
    }
}

}
